#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"
#include "game/minigames/merge/tutorial/TutorialSpot.h"

namespace minigames::merge {

// A frame around what matters now, which keeps to it. All else may be darkened.
class TutorialFrameUiView final : public core::UiComponent {
 public:
  Ref<RectTransform> Frame;
  Ref<CanvasGroup> RootGroup;
  // The dark has a hole: it is a ring around the frame, as wide as this on all sides.
  Ref<RectTransform> Background;
  float BackgroundReach = 1600;
  // How far the frame keeps from what it is around.
  float Margin = 4;
  float FadeDuration = 0.25f;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override { Follow(); }
  void OnDisable() override;

  void Show(TutorialSpot spot, bool showBackground);
  void Hide();

 private:
  void Follow();

  TutorialSpot _spot;
  Ref<Tween> _fade;
};

}  // namespace minigames::merge
