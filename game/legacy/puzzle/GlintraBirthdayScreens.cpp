/*
 * Leads a player with at least one complete picture to the collections as the season closes or
 * elapses; where ShowPictures answers false, the base screen's own action runs instead.
 */
#include "game/legacy/puzzle/GlintraBirthdayScreens.h"

#include "engine/scene/Register.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/puzzle/PuzzleStatics.h"

namespace legacy {

COMPONENT(GlintraBirthdayCloseEventUI)
COMPONENT(GlintraBirthdayElapsedEventUI)

namespace {

// Answers whether there are any.
bool ShowPictures() {
  auto& known = The<PuzzleStatics>();
  if (known.Stories->Value().CompletedStories() < 1) return false;
  // Set before the change of state, so that it is there when user_screen_show is entered.
  known.ScrollToCollections = true;
  return core::graph::StateMachine::ChangeState("user_screen_show");
}

}  // namespace

void GlintraBirthdayCloseEventUI::OnCompleteDefaultAction() {
  if (!ShowPictures()) SeasonalCloseEventUI::OnCompleteDefaultAction();
}

void GlintraBirthdayElapsedEventUI::OnCompleteDefaultAction() {
  if (!ShowPictures()) SeasonalElapsedEventUI::OnCompleteDefaultAction();
}

}  // namespace legacy
