#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::quor {
class DynamicTextView;
class UiButton;
}  // namespace ui::quor

namespace tools::widgets {

// Goes to the next of some lines at each tap, and follows the language.
class LineTurner final : public UiComponent {
 public:
  Ref<ui::quor::DynamicTextView> Text;
  Ref<ui::quor::UiButton> Button;
  // As scenes write them: "{@ui_hello}".
  std::vector<std::string> Lines;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  size_t _line = 0;
};

}  // namespace tools::widgets
