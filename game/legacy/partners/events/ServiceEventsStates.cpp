/*
 * Brings the news screen up and takes it away again, towards the town or towards a partner's menu.
 * Both ways out mark the news as shown before the screen hides, and both clear the close button's
 * action, because that button is a screen of its own and would otherwise keep calling a state that
 * was left.
 */
#include "game/legacy/partners/events/ServiceEventsStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/partners/events/ServiceEventsUI.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

namespace legacy {

COMPONENT(MainToServiceEventsState)
COMPONENT(ServiceEventsToServiceState)

using core::TimeScaler;
using core::graph::StateMachine;
using ui::zorvik::CloseButtonUI;
using ui::zorvik::ZorvikFullscreen;

void MainToServiceEventsState::Init() {
  _events = TheScreen<ServiceEventsUI>();
  _screen = _events->GetScreen<ZorvikFullscreen>();
}

void MainToServiceEventsState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  _screen->SendToFront();
  _screen->PlayShowAnimation({}, &ZorvikFullscreen::UnlockInput);
  auto close = TheScreen<CloseButtonUI>();
  close->SendToFront();
  close->SetCloseAction(OnBehalfOf(this, [this] { Close(); }));
  close->ToCross(true);
  close->Show();
}

void MainToServiceEventsState::Close() {
  _events->MarkAsShown();
  // The callback holds the events screen itself and not this state, which is left below while the
  // animation may still run. Time plays again before the flight starts.
  _screen->PlayHideAnimation({}, [events = _events] {
    ZorvikFullscreen::UnlockInput();
    The<TimeScaler>().Play();
    events->FlyToNewHouse();
  });
  auto close = TheScreen<CloseButtonUI>();
  close->SetCloseAction({});
  close->Hide();
  StateMachine::ChangeState("main_screen_show");
}

void ServiceEventsToServiceState::Init() {
  _events = TheScreen<ServiceEventsUI>();
  _screen = _events->GetScreen<ZorvikFullscreen>();
}

void ServiceEventsToServiceState::OnEnter() {
  State::OnEnter();
  _events->MarkAsShown();
  auto close = TheScreen<CloseButtonUI>();
  close->SetCloseAction({});
  close->Hide();
  // Unlike Close, this changes the state only after the screen has hidden, and keeps the backplate
  // from fading.
  _screen->PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false},
                             [] { StateMachine::ChangeState("unlocked_service_idle"); });
}

}  // namespace legacy
