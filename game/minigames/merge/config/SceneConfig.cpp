#include "game/minigames/merge/config/SceneConfig.h"

#include "engine/canvas/Button.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/display/GridDisplayView.h"
#include "game/minigames/merge/ui/RewardObtainUiView.h"

namespace minigames::merge {

COMPONENT(SceneConfig)

void SceneConfig::Fields(engine::Fields& f) {
  f("CameraView", CameraView);
  f("GridDisplayView", GridDisplayView);
  f("EnergyCollectTarget", EnergyCollectTarget);
  f("RewardObtainUiView", RewardObtainUiView);
  f("CloseButton", CloseButton);
}

}  // namespace minigames::merge
