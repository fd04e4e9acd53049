#pragma once

#include "game/ui/zorvik/common/UIButton.h"

namespace ui::zorvik {

// What is beside a card. A tap there is as good as one on this button of it, which takes nothing and costs nothing.
class BesideButton final : public UIButton {
 public:
  void Fields(engine::Fields& f) override {
    UIButton::Fields(f);
    f("Button", _button);
  }

  void Click() override {
    if (IsInteractable()) _button->Click();
  }

 private:
  Ref<UIButton> _button;
};

}  // namespace ui::zorvik
