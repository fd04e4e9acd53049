/*
 * Shows the completed stories as cells of a scroller and hides itself when there are none or the
 * feature is off. `Init` wires the scroller to the shared `PuzzleStatics`, and from then on a
 * change of the stories or of the feature flag leads to `Refresh`, which makes the scroller ask
 * for its cells anew.
 */
#include "game/legacy/puzzle/CollectionsBlock.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/ListScroller.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/legacy/puzzle/PuzzleCellView.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace legacy {

COMPONENT(CollectionsBlock)

void CollectionsBlock::Fields(engine::Fields& f) {
  f("StoriesScroller", _storiesScroller);
  f("CompletedPuzzleCell", _completedPuzzleCell);
  f("CellSize", _cellSize);
  f("CompletedCollectionsText", _completedCollectionsText);
}

void CollectionsBlock::Init(Ref<ReadOnlyProperty<bool>> isFeatureEnabled) {
  // The property is captured, not its value, so each callback reads the stories as they are when
  // it runs.
  auto stories = The<PuzzleStatics>().Stories;
  AddContentRaycaster(_storiesScroller->Scroll());
  _storiesScroller->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int) { return _completedPuzzleCell; },
      .GetCellsCount = [stories] { return stories->Value().CompletedStories(); },
      .GetCellSize = [this](int) { return _cellSize; },
  }));
  AddTo(this, _storiesScroller->CellViewVisibilityChanged().Subscribe([stories](const Ref<ListCellView>& cell) {
    // The event also comes for cells that go out of sight, and those need no data.
    if (cell->IsActive()) cell.As<PuzzleCellView>()->SetData(stories->Value(), cell->DataIndex(), "user_to_story");
  }));
  AddTo(this, Merge({stories->WithoutValues(), isFeatureEnabled->WithoutValues()}).Subscribe([=, this] {
    Refresh(isFeatureEnabled->Value());
  }));
}

void CollectionsBlock::Refresh(bool isFeatureEnabled) {
  int completed = The<PuzzleStatics>().Stories->Value().CompletedStories();
  Owner().SetActive(isFeatureEnabled && completed > 0);
  _completedCollectionsText->SetText(fmt::to_string(completed));
  _storiesScroller->ReloadData();
}

void CollectionsBlock::ScrollHere() {
  // Above it is still something of what comes before.
  constexpr float Above = 350;
  // The order counts: while the block is hidden the request isn't used up, and once it is visible
  // the exchange clears it, so the page moves once per request.
  if (!Owner().IsActive() || !std::exchange(The<PuzzleStatics>().ScrollToCollections, false)) return;
  auto page = GetTransform().Parent()->Owner().GetComponent<RectTransform>();
  // Places further down have a lower y: at -1000 the page moves to 650, while at -200 the result
  // would be -150 and is held at 0.
  float place = std::max(-GetTransform().LocalPosition().y - Above, 0.0f);
  MoveAnchoredTo(page, {page->AnchoredPosition().x, place}, 1)->SetEase(Ease::InQuad);
}

}  // namespace legacy
