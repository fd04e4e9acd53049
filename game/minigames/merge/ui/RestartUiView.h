#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Button;
}
namespace ui::town {
class GroupShowHideAnimation;
}

namespace minigames::merge {

// Tells that the game has to begin anew. There is nothing else to do but that.
class RestartUiView final : public core::UiComponent {
 public:
  Ref<Button> NextButton;
  Ref<ui::town::GroupShowHideAnimation> ShowHideAnimation;

  void Fields(engine::Fields& f) override;

  void Show(std::function<void()> restart);
  void HideInstant();
};

}  // namespace minigames::merge
