/*
 * Holds references to the parts of the error screen, for GameErrorScreenEntity to fill with words
 * and listen to.
 */
#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}

namespace app {

// The game's own error screen.
class ErrorUiView final : public UiComponent {
 public:
  Ref<Text> TitleText;
  Ref<Text> MessageText;
  Ref<Text> ButtonText;
  Ref<ui::quor::UiButton> Button;

  void Fields(engine::Fields& f) override;
};

}  // namespace app
