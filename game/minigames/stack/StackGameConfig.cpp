/*
 * Names the fields of the stack game's rules and of the templates it shows and plays. The header
 * only declares the view types, so their definitions are included here.
 */
#include "game/minigames/stack/StackGameConfig.h"

#include "engine/scene/Register.h"
#include "game/minigames/stack/blocks/BlockView.h"
#include "game/minigames/stack/effects/PerfectSplashVfxView.h"
#include "game/minigames/stack/sounds/StackSoundEmitters.h"

namespace minigames::stack {

RECORD(StackGameConfig)
RECORD(StackGameProvider)

void StackGameConfig::Fields(engine::Fields& f) {
  f("PerfectDropThreshold", PerfectDropThreshold);
  f("PerfectScoreMultiplier", PerfectScoreMultiplier);
  f("BoostScoreMultiplier", BoostScoreMultiplier);
  f("BoostDuration", BoostDuration);
  f("LevelBoundsSize", LevelBoundsSize);
  // StackGameEntity::GetLevel joins these three: with the defaults, level 40 asks for 20 + 2 * 40
  // = 100 points, and later ones for no more.
  f("FirstTarget", FirstTarget);
  f("TargetIncrement", TargetIncrement);
  f("MostTarget", MostTarget);
}

void StackGameProvider::Fields(engine::Fields& f) {
  f("GameConfig", GameConfig);
  f("BlocksTemplates", BlocksTemplates);
  f("DestroyTrigger", DestroyTrigger);
  f("CameraView", CameraView);
  f("WindView", WindView);
  f("TownView", TownView);
  f("ConfettiVfxView", ConfettiVfxView);
  f("PerfectSplash", PerfectSplash);
  f("SoundEmitters", SoundEmitters);
}

}  // namespace minigames::stack
