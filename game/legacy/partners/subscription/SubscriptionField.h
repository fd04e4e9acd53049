#pragma once

#include "game/ui/zorvik/common/UIElement.h"

namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Offers the subscription on a menu, to those who don't have it. The host sells it; meanwhile the menu makes room.
class SubscriptionField final : public ui::zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // Comes or goes with what is known of the player.
  void Refresh() override;

 private:
  void Subscribe();

  Ref<ui::zorvik::UIButton> _subscriptionButton;
  // In which the menu has made room: one of those of `PaymentState`.
  std::string _paymentStateId;
};

}  // namespace legacy
