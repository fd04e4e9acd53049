/*
 * Leads into the user menu and from there to the promo codes or the list of services. Init looks
 * up the page and its popup screen once for the states that share them. Each OnEnter starts a
 * movement of the popup, and the next state is asked for in a callback.
 */
#include "game/legacy/account/UserStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/account/UserPopupUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/partners/landing/ServiceLandingPopupUI.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(MainToUserState)
COMPONENT(UserToPromoCodesState)
COMPONENT(UserToServiceLandingState)

using core::graph::StateMachine;
using ui::zorvik::ZorvikPopupScreen;

void UserState::Init() {
  _userUI = TheScreen<UserPopupUI>();
  // The popup is reached through the page, so the page has to be found first.
  _userPopup = _userUI->GetScreen<ZorvikPopupScreen>();
}

void MainToUserState::OnEnter() {
  State::OnEnter();
  The<core::TimeScaler>().Pause();
  _userPopup->SendToFront();
  // The idle state is left to the callback of the show animation. UserPopupUI waits for just this
  // state before it shows a claimed reward, so the name has to be the same in both.
  _userPopup->PlayShowAnimation({}, OnBehalfOf(this, [this] { _userPopup->SettleIn("user_screen_idle"); }));
  _userPopup->ScrollToTop();
}

void UserToPromoCodesState::OnEnter() {
  State::OnEnter();
  _userPopup->MakeRoom([] { StateMachine::ChangeState("promo_codes_show"); });
}

void UserToServiceLandingState::OnEnter() {
  State::OnEnter();
  _userPopup->MakeRoom([] {
    // Set before the change of state, so that the landing page finds it when it opens.
    TheScreen<ServiceLandingPopupUI>()->CameFrom = ServiceLandingPopupUI::From::UserMenu;
    StateMachine::ChangeState("landing_service_show");
  });
}

}  // namespace legacy
