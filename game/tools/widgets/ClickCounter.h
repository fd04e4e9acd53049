#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::quor {
class DynamicTextView;
class UiButton;
}  // namespace ui::quor

namespace tools::widgets {

// Shows how often any of some buttons was clicked, so that one sees which of them work.
class ClickCounter final : public UiComponent {
 public:
  std::vector<Ref<ui::quor::UiButton>> Buttons;
  Ref<ui::quor::DynamicTextView> Count;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  int _clicks = 0;
};

}  // namespace tools::widgets
