/*
 * Puts popups about presents over a paused town and leads from one to the next by the names of
 * states. Entering the state stops time, hides the main menu and hands its screen a callback for
 * closing, which the close button of a view sets off through the screen. That callback goes on to
 * the next state, or lets time run again and returns to the main screen.
 */
#include "game/legacy/events/presents/TovnikRewardOnboardingView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/content/video/UrlVideoView.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"

namespace legacy {

COMPONENT(TovnikRewardOnboardingView)
COMPONENT(TovnikRewardEarnPointsOnboardingView)
COMPONENT(TovnikRewardSpendPointsOnboardingView)
COMPONENT(TovnikRewardOnboardingState)

using core::TimeScaler;
using core::graph::StateMachine;
using ui::zorvik::ZorvikFullscreen;
using ui::zorvik::ZorvikScreen;

void TovnikRewardOnboardingView::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("CloseButton", _closeButton);
}

void TovnikRewardOnboardingView::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_closeButton->Clicked().Subscribe([this] { Screen()->OnClose(); }));
}

void TovnikRewardEarnPointsOnboardingView::Fields(engine::Fields& f) {
  TovnikRewardOnboardingView::Fields(f);
  f("AvailableUntilText", _availableUntilText);
}

void TovnikRewardEarnPointsOnboardingView::SetAvailableUntilText(const std::string& text) {
  _availableUntilText->SetText(text);
}

void TovnikRewardSpendPointsOnboardingView::Fields(engine::Fields& f) {
  TovnikRewardOnboardingView::Fields(f);
  f("UrlVideoView", _urlVideoView);
}

void TovnikRewardSpendPointsOnboardingView::OnEnable() {
  TovnikRewardOnboardingView::OnEnable();
  // When the video fails its whole object is switched off, and the rest of the popup stays usable.
  AddUntilDisabled(_urlVideoView->Failed().Subscribe([this] { _urlVideoView->Owner().SetActive(false); }));
}

void TovnikRewardSpendPointsOnboardingView::LoadVideo(std::string url) {
  _urlVideoView->Owner().SetActive(!url.empty());
  _urlVideoView->Refresh(std::move(url), true);
}

void TovnikRewardOnboardingState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("ScreenTemplate", _screenTemplate);
  f("IsFirst", _isFirst);
  f("NextState", _nextState);
}

Ref<ZorvikFullscreen> TovnikRewardOnboardingState::Screen() const {
  return TheScreen<TovnikRewardOnboardingView>(_screenTemplate)->GetScreen<ZorvikFullscreen>();
}

void TovnikRewardOnboardingState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  auto screen = Screen();
  screen->SendToFront();
  screen->SetCloseCallback(OnBehalfOf(this, [this] { HandlePopupClosed(); }));
  TheScreen<MainMenuUI>()->PlayHideAnimation(MSElementType::All);
  // The first popup of a chain brings the backplate and the still picture. Later ones have to find
  // both in place, which is why closing with a next state leaves them.
  screen->PlayShowAnimation({.FadeInBackplate = _isFirst, .TakeSnapshot = _isFirst}, &ZorvikScreen::UnlockInput);
}

void TovnikRewardOnboardingState::HandlePopupClosed() {
  if (!_nextState.empty()) {
    // Time stays paused here, since the next state pauses it anyway.
    Screen()->PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false});
    StateMachine::ChangeState(_nextState);
    return;
  }
  The<TimeScaler>().Play();
  // The state changes from the callback of the animation. TovnikRewardOnboardEvent waits for this
  // very name to know that the player is back.
  Screen()->PlayHideAnimation({}, [] { StateMachine::ChangeState("main_screen_show"); });
}

}  // namespace legacy
