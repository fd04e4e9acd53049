/*
 * Moves the player between the list of services, the sheet of an open service, the sheet of a
 * locked one and the town. The two states that leave the list for a service push its popup back
 * first, through StepBackBehind. Where the player came from is handed on in the CameFrom of the
 * menus; the showing states read it to choose between a full opening and one over the picture that
 * is already there. What follows an animation is bound to the state by OnBehalfOf.
 */
#include "game/legacy/partners/services/ServiceStates.h"

#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/partners/landing/ServiceLandingPopupUI.h"
#include "game/legacy/partners/services/ServiceLockedPopupUI.h"
#include "game/legacy/partners/services/ServicePopupUI.h"
#include "game/ui/zorvik/screens/links/ZorvikLinkage.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(ToServiceLandingState)
COMPONENT(ToServiceState)
COMPONENT(ServiceLandingToServiceState)
COMPONENT(ServiceLandingToServiceLockedState)
COMPONENT(LockedServiceToPlaceState)

using analytics::AnalyticsApi;
using core::TimeScaler;
using core::graph::StateMachine;
using ui::zorvik::ShowOptions;
using ui::zorvik::ZorvikPopupScreen;

namespace {

// For a sheet that comes over another one, or takes its place: the still picture and the tint are there already.
constexpr ShowOptions OverOthers{.FadeInBackplate = false, .TakeSnapshot = false};

}  // namespace

void ServiceState::Init() {
  _landing = TheScreen<ServiceLandingPopupUI>();
  _landingPopup = _landing->GetScreen<ZorvikPopupScreen>();
}

// The list is neither hidden nor disabled here. It waits behind the other sheet without callback
// or links, which is why ToServiceLandingState can later bring it back with the front animation
// alone.
void ServiceState::StepBackBehind(ZorvikPopupScreen& other) {
  _landingPopup->SendToBack(&other.GetTransform());
  _landingPopup->SetCloseCallback({});
  _landingPopup->UnlinkAll();
  _landingPopup->PlayBackAnimation();
}

void ToServiceLandingState::OnEnter() {
  State::OnEnter();
  auto settleIn = OnBehalfOf(this, [this] {
    _landingPopup->SettleIn("landing_service_idle");
    SendBasicAnalyticsEvent(The<AnalyticsApi>(), analytics::AnalyticsEvents::services_landing_shown);
  });
  using enum ServiceLandingPopupUI::From;
  // Reading it also puts Town back, so an entry for which nobody has set it counts as one from the
  // town and gets the full opening.
  auto from = std::exchange(_landing->CameFrom, Town);
  if (from == Service) return _landingPopup->PlayFrontAnimation(false, settleIn);
  The<TimeScaler>().Pause();
  _landingPopup->SendToFront();
  _landingPopup->PlayShowAnimation(from == Town ? ShowOptions() : OverOthers, settleIn);
  _landingPopup->ScrollToTop();
}

void ToServiceState::Init() {
  ServiceState::Init();
  _service = TheScreen<ServicePopupUI>();
  _popup = _service->GetScreen<ZorvikPopupScreen>();
}

void ToServiceState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  // PaymentState brings the sheet back itself and then goes on to "unlocked_service_idle". An
  // enabled sheet needs no second opening and no second event, but the pause above applies in both
  // cases.
  if (_popup->IsEnabled()) return;
  _popup->SendToFront();
  bool isOverTown = _service->CameFrom == ServicePopupUI::From::Town;
  _popup->PlayShowAnimation(isOverTown ? ShowOptions() : OverOthers, OnBehalfOf(this, [this] { SettleIn(); }));
  _popup->ScrollToTop();
  SendServiceScreenShownEvent(The<AnalyticsApi>(), _service->PartnerId());
}

void ToServiceState::SettleIn() {
  if (_service->CameFrom == ServicePopupUI::From::Landing) {
    The<ui::zorvik::ZorvikLinkage>().CreateLink(_popup, _landingPopup);
    _popup->SetSnapshotStayEnabledOnClose(true);
  } else {
    _popup->LinkUnderlay();
  }
  // Input comes back only after this, so a player can't close the sheet before it knows where
  // closing leads.
  _popup->SetCloseCallback(_service->CloseDefaultCallback());
  ZorvikPopupScreen::UnlockInput();
}

void ServiceLandingToServiceState::OnEnter() {
  State::OnEnter();
  auto service = TheScreen<ServicePopupUI>();
  StepBackBehind(*service->GetScreen<ZorvikPopupScreen>());
  // Must be set before the change of state, as ToServiceState reads it in OnEnter for the options
  // and in SettleIn for the link.
  service->CameFrom = ServicePopupUI::From::Landing;
  StateMachine::ChangeState("unlocked_service_idle");
}

void ServiceLandingToServiceLockedState::OnEnter() {
  State::OnEnter();
  auto popup = TheScreen<ServiceLockedPopupUI>()->GetScreen<ZorvikPopupScreen>();
  StepBackBehind(*popup);
  popup->PlayShowAnimation(
      OverOthers, OnBehalfOf(this, [this, popup] { popup->SettleInOver(_landingPopup, "locked_service_idle"); }));
  popup->ScrollToTop();
}

void LockedServiceToPlaceState::OnEnter() {
  State::OnEnter();
  // Both sheets hide together, but only the locked one gets BackToTown, so the way back isn't
  // asked for twice. The list leaves tint and picture alone; the locked sheet on top hides with
  // the default options.
  _landingPopup->SetCloseCallback({});
  _landingPopup->PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false});
  auto popup = TheScreen<ServiceLockedPopupUI>()->GetScreen<ZorvikPopupScreen>();
  popup->SetSnapshotStayEnabledOnClose(false);
  popup->SetCloseCallback(&BackToTown);
  popup->PlayHideAnimation();
}

}  // namespace legacy
