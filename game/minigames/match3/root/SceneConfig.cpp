#include "game/minigames/match3/root/SceneConfig.h"

#include "engine/scene/Register.h"

namespace match3 {

COMPONENT(SceneConfig)

void SceneConfig::Fields(engine::Fields& f) {
  f("Camera", Camera);
  f("CameraOffsetY", CameraOffsetY);
  f("CameraShakeView", CameraShakeView);
  f("CameraBounds", CameraBounds);
  f("BoardParent", BoardParent);
  f("MusicEmitter", MusicEmitter);
}

}  // namespace match3
