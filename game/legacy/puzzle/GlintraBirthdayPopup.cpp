/*
 * Fills the season's popup with a scrolling list of pictures and one button. Load waits until
 * PuzzleStatics has stories, and only then loads the base popup, reloads the list and scrolls to
 * the current place. The scroller asks back through its delegate for the template and size of each
 * cell, and cells get their data when they become visible.
 */
#include "game/legacy/puzzle/GlintraBirthdayPopup.h"

#include "engine/scene/Register.h"
#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Waits.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/legacy/puzzle/PuzzleButtons.h"
#include "game/legacy/puzzle/PuzzleCellView.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

COMPONENT(GlintraBirthdayPopup)

namespace ForSeasonalEvents = minigames::frame::MinigameNames::ForSeasonalEvents;

namespace {

// Read anew on each call, so code that resumes after a wait sees the stories as they are by then.
const PuzzleNetworkData& Stories() { return The<PuzzleStatics>().Stories->Value(); }

}  // namespace

void GlintraBirthdayPopup::Fields(engine::Fields& f) {
  SeasonalMiniGamePopupUI::Fields(f);
  f("Scroller", _scroller);
  f("ClosedPuzzleCell", _closedPuzzleCell);
  f("ProgressPuzzleCell", _progressPuzzleCell);
  f("CompletedPuzzleCell", _completedPuzzleCell);
  f("CellSize", _cellSize);
  f("Buttons", _buttons);
}

void GlintraBirthdayPopup::OnAwake() {
  AddContentRaycaster(_scroller->Scroll());
  _scroller->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int story) { return CellFor(story); },
      .GetCellsCount = [] { return int(Stories().Stories.size()); },
      .GetCellSize = [this](int) { return _cellSize; },
  }));
  AddTo(this, _scroller->CellViewVisibilityChanged().Subscribe([](const Ref<ListCellView>& cell) {
    // The stream also reports cells that go out of view, and those are not filled.
    if (cell->IsActive()) cell.As<PuzzleCellView>()->SetData(Stories(), cell->DataIndex(), "puzzle_landing_to_story");
  }));
  AddTo(this, _buttons->Clicked().Subscribe([this] { Screen()->PlayHideAnimation(); }));
}

void GlintraBirthdayPopup::Load(Callback onComplete) { ShowStories(std::move(onComplete)); }

Task<> GlintraBirthdayPopup::ShowStories(Callback onComplete) {
  // They are on their way since the player has signed in.
  while (Stories().Stories.empty()) co_await The<PuzzleStatics>().Stories->Changes();
  // The popup may have been switched off while the stories were awaited.
  if (!IsEnabled()) co_return;
  SeasonalMiniGamePopupUI::Load(std::move(onComplete));
  _scroller->ReloadData();
  Stories().IsComplete() ? _buttons->Show(PuzzleButtons::Kind::StoryEnded) : _buttons->ShowPiece();
  co_await DelayFrames(1);
  if (!IsEnabled()) co_return;
  // The one on the way is above it.
  int next = std::min(Stories().CompletedStories() + 1, int(Stories().Stories.size()) - 1);
  // With two pictures and one complete, next is min(2, 1) = 1, so it never points past the last
  // cell.
  _scroller->JumpTo(next, {.ScrollerOffset = 0.75f});
}

// With one complete of three, story 0 gets the completed template, 1 the one in progress and 2 the
// closed one. Once all are complete no story equals the count, and each gets the completed one.
const Ref<PuzzleCellView>& GlintraBirthdayPopup::CellFor(int story) const {
  int completed = Stories().CompletedStories();
  if (story < completed) return _completedPuzzleCell;
  return story == completed ? _progressPuzzleCell : _closedPuzzleCell;
}

Ref<BaseSeasonalPopupUI> GlintraBirthdayPopup::OfSeason() {
  return TheSeasonalScreen<BaseSeasonalPopupUI>(std::string(ForSeasonalEvents::GlintraBirthday), "");
}

}  // namespace legacy
