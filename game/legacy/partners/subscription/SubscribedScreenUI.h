#pragma once

#include "game/core/graph/State.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace ui::zorvik {
class ZorvikFullscreen;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// Welcomes a new subscriber. Closing it loads the town anew, with all that is theirs now.
class SubscribedScreenUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/partners/Subscribed";

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnCloseCallbackDefault() override;

 private:
  Ref<ui::zorvik::UIButton> _closeButton;
};

// Shows it over the menu on which the player has subscribed.
class PaymentSuccessShowState : public core::graph::State {
 public:
  void OnEnter() override;

 protected:
  void Init() override;
  // Ends with "payment_success_idle".
  void Show(bool isOverTown);

  Ref<SubscribedScreenUI> _subscribedUI;
  Ref<ui::zorvik::ZorvikFullscreen> _subscribedScreen;
};

// Over the town, for who has subscribed elsewhere.
class MainToPaymentSuccessState final : public PaymentSuccessShowState {
 public:
  void OnEnter() override;
};

}  // namespace legacy
