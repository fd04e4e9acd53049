/*
 * Shows the welcome after a purchase; closing it by default activates the subscription and reloads
 * the game. Both states end in Show and differ in what lies below: over the town, the game is
 * paused and the main menu hidden first. PaymentState uses the same screen's close callback to
 * bring its menu back, so Show has to clear it.
 */
#include "game/legacy/partners/subscription/SubscribedScreenUI.h"

#include "engine/files/Preferences.h"
#include "engine/scene/Register.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/partners/subscription/TovnikGlintraSubscriptionEvent.h"
#include "game/legacy/root/GameActions.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"

namespace legacy {

COMPONENT(SubscribedScreenUI)
COMPONENT(PaymentSuccessShowState)
COMPONENT(MainToPaymentSuccessState)

void SubscribedScreenUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("CloseButton", _closeButton);
}

void SubscribedScreenUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  // Held only until the menu is disabled, since OnEnable subscribes anew each time and a tap would
  // otherwise count twice.
  AddUntilDisabled(_closeButton->Clicked().Subscribe([this] { Screen()->OnClose(); }));
}

void SubscribedScreenUI::OnCloseCallbackDefault() {
  The<api::ApiData>().Get<api::GlintraPointsParser>()->ActivateGlintra();
  The<GameActions>().Reload();
}

void PaymentSuccessShowState::Init() {
  _subscribedUI = TheScreen<SubscribedScreenUI>();
  _subscribedScreen = _subscribedUI->GetScreen<ui::zorvik::ZorvikFullscreen>();
}

void PaymentSuccessShowState::OnEnter() {
  State::OnEnter();
  Show(false);
}

// Over a menu, isOverTown is false: PaymentState has left picture and tint in place, so neither is
// made again. The stored 1 makes TovnikGlintraSubscriptionEvent complete without a second welcome.
void PaymentSuccessShowState::Show(bool isOverTown) {
  // They are welcomed once, wherever they have subscribed.
  The<Preferences>().Set(TovnikGlintraSubscriptionEvent::TemporaryGlintraActivatedKey, 1);
  // Not the one that would bring back the menu.
  _subscribedScreen->SetCloseCallback({});
  _subscribedScreen->SendToFront();
  _subscribedScreen->PlayShowAnimation(
      {.FadeInBackplate = isOverTown, .TakeSnapshot = isOverTown, .LoadContent = false},
      OnBehalfOf(this, [this] { _subscribedScreen->SettleIn("payment_success_idle"); }));
}

void MainToPaymentSuccessState::OnEnter() {
  State::OnEnter();
  The<core::TimeScaler>().Pause();
  TheScreen<MainMenuUI>()->PlayHideAnimation(MSElementType::All);
  Show(true);
}

}  // namespace legacy
