#pragma once

#include "engine/random/Random.h"
#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace engine {
class SoundEmitter;
}

namespace minigames::runner {

class HeroTag;
class MovementBox;

// Packs what the robot collects into boxes, and puts these on the tower.
class SpawnBox final : public Component {
 public:
  // Templates, of which each box is a copy of any one.
  std::vector<Ref<MovementBox>> SequenceBoxes;
  Ref<HeroTag> Hero;
  // Sounds higher with each box.
  Ref<SoundEmitter> LandingSound;

  void Fields(engine::Fields& f) override;

  // As many as the robot makes of one meal just now.
  void Spawn(Vec3 from);
  // How many the tower has with the one that has just arrived on it.
  Observable<int> Landed() const { return _landed; }

 private:
  void SpawnOne(Vec3 from);
  void Land(int count);

  // The same tower each time, as traps hit what is there.
  Random _luck{1};
  Subject<int> _landed{this};
};

}  // namespace minigames::runner
