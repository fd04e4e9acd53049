#pragma once

#include "game/core/view/UiComponent.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"

namespace town {

// The round button in the corner above a screen.
class BackButtonUiView final : public UiComponent {
 public:
  Ref<ui::quor::UiButton> Button;
  Ref<ui::town::SimpleShowHideAnimation> Animation;

  void Fields(engine::Fields& f) override;

  // The cross, or else the arrow.
  void SetCloseState(bool isClose);

 private:
  Ref<SceneObject> _crossIcon, _arrowIcon;
};

}  // namespace town
