#include "game/minigames/merge/config/SceneConfig.h"

#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/display/GridDisplayView.h"

namespace minigames::merge {

COMPONENT(SceneConfig)

void SceneConfig::Fields(engine::Fields& f) {
  f("CameraView", CameraView);
  f("GridDisplayView", GridDisplayView);
  f("EnergyCollectTarget", EnergyCollectTarget);
}

}  // namespace minigames::merge
