/*
 * Lists the scene's references and settings for the engine's field visitor, each under a string
 * key. The key is what ties a value to its member, so the two must be changed with care for
 * existing scene data.
 */
#include "game/minigames/match3/root/SceneConfig.h"

#include "engine/scene/Register.h"
#include "game/minigames/match3/screens/BackgroundUI.h"
#include "game/minigames/match3/screens/LevelNumberUI.h"
#include "game/minigames/match3/screens/VerdictView.h"
#include "game/minigames/match3/screens/WaitingSign.h"
#include "game/minigames/match3/views/CameraSlideUpView.h"

namespace match3 {

COMPONENT(SceneConfig)

void SceneConfig::Fields(engine::Fields& f) {
  f("Camera", Camera);
  f("CameraOffsetY", CameraOffsetY);
  f("CameraShakeView", CameraShakeView);
  f("ScreensParent", ScreensParent);
  // From here to `Waiting` a reference may be null, so its users have to test it first.
  f("CameraSlideUpView", CameraSlideUpView);
  f("CloseButton", CloseButton);
  f("LevelNumberUIView", LevelNumberUIView);
  f("BackgroundUIView", BackgroundUIView);
  f("VerdictView", VerdictView);
  f("Waiting", Waiting);
  f("CameraBounds", CameraBounds);
  f("BoardParent", BoardParent);
  f("TaskPanel", TaskPanel);
  f("BoosterPanelUiView", BoosterPanelUiView);
  f("MusicEmitter", MusicEmitter);
  f("BubblesView", BubblesView);
}

}  // namespace match3
