#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Rect.h"
#include "engine/scene/SceneObject.h"

namespace minigames::stack {

class BlockView;
class PerfectSplashVfxView;
class StackSoundEmitters;

struct StackGameConfig final : Object {
  void Fields(engine::Fields& f);

  // How far from the tower's middle a block may land and still be perfect.
  float PerfectDropThreshold = 0.05f;
  int PerfectScoreMultiplier = 2;
  int BoostScoreMultiplier = 2;
  float BoostDuration = 10;
  // The side of the square in which blocks travel.
  float LevelBoundsSize = 5;
  // The points that win the first level, how many more it takes in each that follows, and the most that it ever takes:
  // good players get there half the time.
  int FirstTarget = 20, TargetIncrement = 2, MostTarget = 100;

  Rect LevelRect() const { return {Vec2(-LevelBoundsSize / 2), Vec2(LevelBoundsSize)}; }
};

// All that the game shows and plays.
struct StackGameProvider final : Object {
  void Fields(engine::Fields& f);

  Ref<StackGameConfig> GameConfig;
  // Each tells itself of which type it is; there is one for every type at least.
  std::vector<Ref<BlockView>> BlocksTemplates;
  // Catches what falls.
  Ref<SceneObject> DestroyTrigger;
  // Moves up with the tower, with the camera and the shadows.
  Ref<SceneObject> CameraView;
  Ref<SceneObject> WindView;
  // Behind all else.
  Ref<SceneObject> TownView, ConfettiVfxView;
  Ref<PerfectSplashVfxView> PerfectSplash;
  Ref<StackSoundEmitters> SoundEmitters;
};

}  // namespace minigames::stack
