#pragma once

#include "game/town/hud/SlidingView.h"

namespace ui::quor {
class UiButton;
}

namespace town {

// A button of the HUD.
class HudButtonUiView : public SlidingView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> Button;
  // Shown while a guided step points at it.
  Ref<SceneObject> Highlight;
  // Tells that something waits behind it; may be missing.
  Ref<SceneObject> Star;
};

}  // namespace town
