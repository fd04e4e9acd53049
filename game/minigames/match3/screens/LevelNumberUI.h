#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/minigames/match3/screens/Movers.h"

namespace match3 {

// Tells which level this is, and whether it is a hard one. The next number waits beside it, and rolls in after a win.
class LevelNumberUI final : public Component {
 public:
  struct Ctx {
    int CurrentLevel = 0;
    std::function<bool()> IsHardLevel, IsRandomLevel;
  };

  void Fields(engine::Fields& f) override;

  void Init(Ctx ctx);
  void IncreaseLevel();

  Ref<Text> CurrentLevel, NextLevel;
  // May be missing.
  Ref<SceneObject> HardLevelMarker;
  // In place of the numbers, on a random level.
  std::vector<Ref<SceneObject>> InfinityMarks;
  Movers LevelNumberTextsMovers;

 private:
  void ShowHardness();

  Ctx _ctx;
};

}  // namespace match3
