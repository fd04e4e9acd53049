/*
 * Opens the story sheet or the tutorial when its state is entered, and decides where closing it
 * leads. The three story states share `ShowStory` and differ in what makes room first and in the
 * callback they pass. Those that open over the town pause the game's time, and what is shown is
 * read from `PuzzleStatics`.
 */
#include "game/legacy/puzzle/PuzzleStates.h"

#include "engine/scene/Register.h"
#include "game/analytics/named/PuzzleExtensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/account/UserPopupUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/puzzle/GlintraBirthdayPopup.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/legacy/puzzle/PuzzleStoryTutorialUiView.h"
#include "game/legacy/puzzle/PuzzleStoryUiView.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(MainToPuzzleStoryState)
COMPONENT(PuzzleLandingToPuzzleStoryState)
COMPONENT(UserToStory)
COMPONENT(MainToPuzzleStoryTutorialState)

using core::TimeScaler;
using core::graph::StateMachine;
using ui::zorvik::ZorvikPopupScreen;
using ui::zorvik::ZorvikScreen;

namespace {

// Whoever has shown it may go on at once, before anything else comes.
void TellLeft() {
  // The town comes first, so that whoever listens to `Left` can already start from there.
  BackToTown();
  The<PuzzleStatics>().Left->Execute();
}

}  // namespace

void PuzzleStoryState::ShowStory(bool fromLanding, std::function<void()> closed) {
  The<TimeScaler>().Pause();
  auto view = TheScreen<PuzzleStoryUiView>();
  view->Closed = std::move(closed);
  auto sheet = view->GetScreen<ZorvikPopupScreen>();
  sheet->SendToFront();
  // The sheet goes on to "puzzle_idle" only from the callback of its show animation.
  sheet->PlayShowAnimation({}, OnBehalfOf(this, [sheet] { sheet->SettleIn("puzzle_idle"); }));
  sheet->ScrollToTop();
  SendOpenPuzzlesScreen(The<analytics::AnalyticsApi>(), fromLanding);
}

void MainToPuzzleStoryState::OnEnter() {
  State::OnEnter();
  ShowStory(false, TellLeft);
}

void PuzzleLandingToPuzzleStoryState::OnEnter() {
  State::OnEnter();
  auto& shown = The<PuzzleStatics>();
  // `ShownStory` counts from 0: with 20 pieces two stories are complete, so 0 and 1 pass and 2
  // doesn't.
  bool isComplete = shown.ShownStory < shown.Stories->Value().CompletedStories();
  // The story is shown from the callback of `MakeRoom`, once the popup has given way.
  GlintraBirthdayPopup::OfSeason()->GetScreen<ZorvikPopupScreen>()->MakeRoom(OnBehalfOf(this, [this, isComplete] {
    // Both sides have to become the same function pointer, so this lambda can't capture anything.
    ShowStory(true, isComplete ? [] { StateMachine::ChangeState("seasonal_show"); } : BackToTown);
  }));
}

void UserToStory::OnEnter() {
  State::OnEnter();
  TheScreen<UserPopupUI>()->GetScreen<ZorvikPopupScreen>()->MakeRoom(OnBehalfOf(this, [this] {
    ShowStory(false, [] {
      // Set before the change of state, so that the page finds it when it opens.
      The<PuzzleStatics>().ScrollToCollections = true;
      StateMachine::ChangeState("user_screen_show");
    });
  }));
}

void MainToPuzzleStoryTutorialState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  auto view = TheScreen<PuzzleStoryTutorialUiView>();
  view->Closed = TellLeft;
  auto& screen = view->Screen();
  screen->SendToFront();
  // Goes on to no idle state as the story sheet does, so the input is unlocked here.
  screen->PlayShowAnimation({}, &ZorvikScreen::UnlockInput);
}

}  // namespace legacy
