/*
 * Moves the quest flow along as states are entered and left, by showing and hiding the quest popup
 * and the announcement screen. A click in the announcement leads to "daily_show", whose animation
 * ends in "daily_idle". Both states that put a screen up pause the time scaler before they do so.
 */
#include "game/legacy/quests/DailyStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/quests/DailyPopupUI.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(DailyShowState)
COMPONENT(DailyToPlaceState)
COMPONENT(DailyOpenEventUI)
COMPONENT(MainToDailyOpenEventState)
COMPONENT(DailyRewardShowState)

namespace {

using core::TimeScaler;
using core::graph::StateMachine;
using ui::zorvik::ZorvikPopupScreen;

Ref<ZorvikPopupScreen> DailyPopup() { return TheScreen<DailyPopupUI>()->GetScreen<ZorvikPopupScreen>(); }

}  // namespace

void DailyShowState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  auto popup = DailyPopup();
  popup->SendToFront();
  // The callback holds its own reference to the popup, so it needn't look the screen up again when
  // the animation is over.
  popup->PlayShowAnimation({}, OnBehalfOf(this, [popup] { popup->SettleIn("daily_idle"); }));
  popup->ScrollToTop();
}

void DailyToPlaceState::OnEnter() {
  State::OnEnter();
  auto popup = DailyPopup();
  // Set before the hiding starts, so that it doesn't run with a callback left from another use of
  // the popup.
  popup->SetCloseCallback(TheScreen<DailyPopupUI>()->CloseDefaultCallback());
  popup->PlayHideAnimation();
}

void DailyOpenEventUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Button", _button);
}

void DailyOpenEventUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  // The subscription ends with the screen being disabled, so enabling it again doesn't make one
  // click count twice.
  AddUntilDisabled(_button->Clicked().Subscribe([] { StateMachine::ChangeState("daily_show"); }));
}

void MainToDailyOpenEventState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  auto screen = TheScreen<DailyOpenEventUI>()->Screen();
  screen->SendToFront();
  screen->PlayShowAnimation({}, &ui::zorvik::ZorvikScreen::UnlockInput);
}

void MainToDailyOpenEventState::OnExit() {
  State::OnExit();
  // Handed over to run after the hide animation, as releasing the template at once would take the
  // screen away while it still fades. It captures nothing, so it doesn't depend on this state.
  auto release = [] { The<UiStaticTemp>().Content->Release(DailyOpenEventUI::Template); };
  TheScreen<DailyOpenEventUI>()->Screen()->PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false},
                                                             release);
}

void DailyRewardShowState::OnEnter() {
  State::OnEnter();
  // Passes straight on to the state that TovnikDailyRewardEvent::OnRun names in its condition.
  StateMachine::ChangeState("daily_reward_to_claim");
}

}  // namespace legacy
