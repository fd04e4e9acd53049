#pragma once

#include "engine/canvas/Button.h"
#include "engine/data/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/match3/boosters/BoosterPanelUiView.h"
#include "game/minigames/match3/goals/LevelTasksUi.h"
#include "game/minigames/match3/stage/BoundsVolumes.h"
#include "game/minigames/match3/views/BubblesView.h"
#include "game/minigames/match3/views/CameraShakeView.h"

namespace match3 {

class BackgroundUI;
class CameraSlideUpView;
class LevelNumberUI;
class VerdictView;
class WaitingSign;

// The views of the board's scene.
class SceneConfig final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<engine::Camera> Camera;
  // How far it looks above the middle of the board, in cells.
  float CameraOffsetY = 0.5f;
  Ref<match3::CameraShakeView> CameraShakeView;
  Ref<Transform> ScreensParent;
  // These six may be missing.
  Ref<match3::CameraSlideUpView> CameraSlideUpView;
  Ref<Button> CloseButton;
  Ref<LevelNumberUI> LevelNumberUIView;
  Ref<BackgroundUI> BackgroundUIView;
  Ref<match3::VerdictView> VerdictView;
  // For as long as the board can't be touched yet.
  Ref<WaitingSign> Waiting;
  // The room that airplanes have around the board.
  Ref<BoxBounds> CameraBounds;
  Ref<Transform> BoardParent;
  Ref<LevelTasksUi> TaskPanel;
  Ref<match3::BoosterPanelUiView> BoosterPanelUiView;
  Ref<SoundEmitter> MusicEmitter;
  Ref<match3::BubblesView> BubblesView;
};

}  // namespace match3
