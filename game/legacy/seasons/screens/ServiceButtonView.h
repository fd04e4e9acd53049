#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Leads to a page outside the game, such as the rules of a season or a partner's offer.
class ServiceButtonView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  Ref<ui::zorvik::UIButton> _button;
  std::string _serviceLink;
  // By which a click is reported, if it is.
  std::string _event;
};

}  // namespace legacy
