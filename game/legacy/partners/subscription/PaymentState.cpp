/*
 * Hides the menu that asked for the subscription, and the list of services if it lies below, while
 * the host sells it. The return needs two things, in either order: the sheets have gone, and the
 * close callback of the subscribed screen has run. The first to happen is noted in _step, and the
 * second calls Return. If no answer comes, StopWaiting closes that screen itself.
 */
#include "game/legacy/partners/subscription/PaymentState.h"

#include "engine/scene/Register.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/account/UserPopupUI.h"
#include "game/legacy/games/CoinsPopupUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/partners/landing/ServiceLandingPopupUI.h"
#include "game/legacy/partners/services/ServicePopupUI.h"
#include "game/legacy/partners/subscription/GlintraLandingPopupUI.h"
#include "game/legacy/partners/subscription/SubscribedScreenUI.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(PaymentState)

namespace {

using ui::zorvik::ShowOptions;
using ui::zorvik::ZorvikPopupScreen;

template <class Menu>
Ref<ZorvikPopupScreen> PopupOf() {
  return TheScreen<Menu>()->template GetScreen<ZorvikPopupScreen>();
}

struct Way {
  std::string_view StateId;
  // A function instead of the popup, because the table is a compile-time constant and the screens
  // can only be looked up in Init.
  Ref<ZorvikPopupScreen> (*FindPopup)();
  const char* IdleStateId;
};

constexpr Way Ways[] = {
    {"glintra_landing_to_payment", &PopupOf<GlintraLandingPopupUI>, "glintra_landing_idle"},
    {"resources_to_payment", &PopupOf<CoinsPopupUI>, "resources_screen_idle"},
    {"user_to_payment", &PopupOf<UserPopupUI>, "user_screen_idle"},
    {"landing_service_to_payment", &PopupOf<ServiceLandingPopupUI>, "landing_service_idle"},
    {"unlocked_service_to_payment", &PopupOf<ServicePopupUI>, "unlocked_service_idle"},
};

// The still picture and the tint stay throughout.
constexpr ShowOptions BackAgain{.FadeInBackplate = false, .TakeSnapshot = false};

}  // namespace

void PaymentState::Init() {
  auto way = std::ranges::find(Ways, ScriptId(), &Way::StateId);
  if (way == std::end(Ways)) throw ArgumentError(fmt::format("No menu belongs to the state '{}'", ScriptId()));
  _popup = way->FindPopup();
  _idleStateId = way->IdleStateId;
  _landing = PopupOf<ServiceLandingPopupUI>();
  _subscribedScreen = TheScreen<SubscribedScreenUI>()->GetScreen<ui::zorvik::ZorvikFullscreen>();
}

void PaymentState::OnEnter() {
  State::OnEnter();
  // If the list itself has asked, it is _popup and must not make room twice, so _leaving is 1.
  // With an open service over the enabled list, it is 2.
  _isOverLanding = _landing != _popup && _landing->IsEnabled();
  _step = Step::MakingRoom;
  _answered = WaitForAnswer();
  if (auto sign = The<AnswerWait>().Sign.Lock()) sign->PutInTheMiddle();
  // Neither comes back before both have gone.
  _leaving = _isOverLanding ? 2 : 1;
  auto gone = OnBehalfOf(this, [this] {
    // The step is touched only when the count reaches 0. An early answer has already put Returning
    // there, so with two sheets the count goes 2, 1, 0 and the last one calls Return; otherwise
    // the step becomes Waiting and the answer does it.
    if (--_leaving == 0 && std::exchange(_step, Step::Waiting) == Step::Returning) Return();
  });
  if (_isOverLanding) _landing->MakeRoom(gone);
  _popup->MakeRoom(gone);
  _subscribedScreen->SetCloseCallback(OnBehalfOf(this, [this] {
    // A quick answer comes while they are still on their way out.
    if (std::exchange(_step, Step::Returning) == Step::Waiting) Return();
  }));
  StopWaiting(_answered);
}

// A host that has forgotten the player would leave them before a town without menus. Who is still buying finds theirs
// behind the host's screen.
Task<> PaymentState::StopWaiting(CompletionSource<> answered) {
  co_await Delay(LongestAnswerWait, TimeKind::Real);
  // This is the source handed over when the wait began, not the member, which a later visit
  // replaces. An old timer therefore can't close the screen during a newer purchase.
  if (!HasEnded() && !answered.IsDone()) _subscribedScreen->OnClose();
}

void PaymentState::OnExit() {
  // Leaving for the welcome doesn't go through Return, so the wait has to be ended here too.
  _answered.Complete();
  State::OnExit();
}

void PaymentState::Return() {
  _answered.Complete();
  if (_isOverLanding) _landing->PlayShowAnimation(BackAgain, [landing = _landing] { landing->PlayBackAnimation(); });
  _popup->PlayShowAnimation(BackAgain, OnBehalfOf(this, [this] {
                              // Who has tried again may have bought it meanwhile.
                              if (core::graph::StateMachine::GetActiveNode()->ScriptId != ScriptId()) return;
                              _isOverLanding ? _popup->SettleInOver(_landing, _idleStateId)
                                             : _popup->SettleIn(_idleStateId);
                            }));
  _popup->ScrollToTop();
}

}  // namespace legacy
