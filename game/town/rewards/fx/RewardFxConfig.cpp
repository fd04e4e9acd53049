/*
 * Binds the templates for flights, the hand-over screen and the hint to the keys under which the
 * config asset names them.
 */
#include "game/town/rewards/fx/RewardFxConfig.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(RewardFxConfig)

void RewardFxConfig::Fields(engine::Fields& f) {
  f("CanvasTemplate", CanvasTemplate);
  f("SceneViewTemplate", SceneViewTemplate);
  f("ObtainViewTemplate", ObtainViewTemplate);
  f("RewardObtainUiTemplate", RewardObtainUiTemplate);
  f("RewardInfoUiTemplate", RewardInfoUiTemplate);
}

}  // namespace town
