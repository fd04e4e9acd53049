#pragma once

#include "engine/scene/Component.h"
#include "game/minigames/runner/hero/HeroStaticData.h"

namespace minigames::runner {

class Finish;
class HeroTag;
class LevelRoad;

// A level: the robot, its road and the table at the end. It stands still until the run is started.
class LevelDescription final : public Component {
 public:
  Ref<HeroTag> Hero;
  Ref<LevelRoad> Road;
  Ref<runner::Finish> Finish;
  // Of the robot, before levels make it faster.
  float MaxSpeed = 2.5f;
  HeroStaticData Speed;

  void Fields(engine::Fields& f) override;

  // Lays out one of the levels, which count from 1.
  void Init(int level);
  void StartRun();

 private:
  int _level = 1;
};

}  // namespace minigames::runner
