/*
 * Keeps a row of dots under a layout and lights them. SetCount replaces the whole row when the
 * number changes, and the other setters first turn every dot off, so no light is left from before.
 * The cell view ties such a row to a group of cards in a list.
 */
#include "game/ui/quor/indicators/IndexerGroupView.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace ui::quor {

COMPONENT(IndexerGroupView)
COMPONENT(IndexerGroupCellView)

void IndexerGroupView::Fields(engine::Fields& f) {
  f("Layout", _layout);
  f("IndexerTemplate", _indexerTemplate);
}

void IndexerGroupView::SetCount(int count) {
  if (count == int(_spawnedViews.size())) return;
  ClearLayout();
  FillLayout(count);
  // Also where it is hidden, so that the layout lets go of the old dots.
  _layout->RebuildLayout();
  SetFirstActive();
}

void IndexerGroupView::ClearLayout() {
  _spawnedViews.clear();
  // Clears every child of the layout, not only the spawned dots, so the template must lie
  // elsewhere. Counting upwards works because a destroyed child keeps its index until the frame
  // ends.
  for (int i = 0; i < _layout->ChildCount(); ++i) {
    auto& child = _layout->Child(i).Owner();
    // It is there until the end of the frame, and must not take the room of the new ones.
    child.SetActive(false);
    child.Destroy();
  }
}

void IndexerGroupView::FillLayout(int count) {
  for (int i = 0; i < count; ++i) _spawnedViews.push_back(Instantiate(_indexerTemplate, _layout.Get()));
}

void IndexerGroupView::SetAllInactive() {
  for (auto& view : _spawnedViews) view->SetBlend(0);
}

void IndexerGroupView::SetFirstActive() {
  SetAllInactive();
  if (!_spawnedViews.empty()) _spawnedViews.front()->SetBlend(1);
}

void IndexerGroupView::SetLastActive() {
  SetAllInactive();
  if (!_spawnedViews.empty()) _spawnedViews.back()->SetBlend(1);
}

void IndexerGroupView::SetBlend(int leftId, int rightId, float blend) {
  SetAllInactive();
  auto [first, last] = std::minmax(leftId, rightId);
  // Checked before the ids are cast to size_t, which would turn -1 into a huge index.
  if (first < 0 || last >= int(_spawnedViews.size())) throw std::out_of_range("Index out of range");
  ScrollBlend shared{.Value = blend, .LeftIndex = leftId, .RightIndex = rightId};
  // With ids 1 and 2 and a blend of 0.25, dot 1 gets 0.75 and dot 2 gets 0.25. With the same id
  // twice, that dot is fully lit.
  for (int id : {leftId, rightId}) _spawnedViews[size_t(id)]->SetBlend(shared.ShareOf(id));
}

void IndexerGroupCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("IndexerGroupView", _indexerGroupView);
}

void IndexerGroupCellView::SetData(int count, int firstDataIndex) {
  // IndexersGroupBlendLogic subtracts this from the index of a card to find its dot in the group.
  _firstDataIndex = firstDataIndex;
  _indexerGroupView->SetCount(count);
}

}  // namespace ui::quor
