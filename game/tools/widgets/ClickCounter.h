#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// Shows how often any of some buttons was clicked, so that one sees which of them work.
class ClickCounter final : public UiComponent {
 public:
  std::vector<Ref<ui::quor::UiButton>> Buttons;
  Ref<Text> Count;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  int _clicks = 0;
};

}  // namespace tools::widgets
