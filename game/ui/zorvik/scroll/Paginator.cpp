/*
 * Follows a list's scrolling and passes it on to the pages added here. Each refresh takes the
 * visible range, finds the things on both sides of the snap point, and from these gives every
 * visible page a factor and a direction. A page belongs to one paginator at a time, so adding it
 * here takes it from the former one.
 */
#include "game/ui/zorvik/scroll/Paginator.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/core/scroll/CellPlaces.h"
#include "game/ui/zorvik/scroll/SpacingCell.h"

namespace ui::zorvik {

COMPONENT(Paginator)

void Paginator::Fields(engine::Fields& f) {
  f("Scroller", _scroller);
  f("IgnoreSpacingCells", _ignoreSpacingCells);
}

void Paginator::OnStart() {
  AddTo(this, GetScroller()->Scrolled().Subscribe([this] { Refresh(); }));
}

const Ref<ListScroller>& Paginator::GetScroller() {
  if (!_scroller) _scroller = Owner().GetComponent<ListScroller>();
  return _scroller;
}

void Paginator::AddElement(const Element& element) {
  if (!element || std::ranges::find(_elements, element) != _elements.end()) return;
  _elements.push_back(element);
  auto former = element->CurrentPaginator();
  // RemoveElement doesn't clear the page's paginator, so one that is added back here still names
  // this one.
  if (former.Get() == this) return;
  if (former) former->RemoveElement(element);
  element->SetCurrentPaginator(this);
}

void Paginator::Refresh() {
  if (_elements.empty()) return;
  DataRange visible{GetScroller()->FirstDataIndex(), GetScroller()->LastDataIndex()};
  Snap snap = FindSnap(visible);
  // Who is told may add or remove some.
  for (auto& element : std::vector(_elements)) Tell(*element, visible, snap);
}

Paginator::Snap Paginator::FindSnap(DataRange visible) {
  // Relies on Refresh, which has called GetScroller and so filled this in.
  auto& list = *_scroller;
  float snapPoint = list.ScrollPosition() + list.ViewportSize() * list.SnapJumpToOffset;
  float center = std::clamp(list.SnapCellCenterOffset, 0.0f, 1.0f);
  float fromBefore = std::numeric_limits<float>::max(), toAfter = fromBefore;
  Snap snap;
  for (int id = visible.First; id <= visible.Last; ++id) {
    if (_ignoreSpacingCells && list.CellViewAt(id).As<SpacingCell>()) continue;
    Vec2 ends{StartOf(list, id), list.PositionOf(id, ListScroller::Edge::After)};
    _lastPositions[id] = ends;
    // Positive once the thing's chosen point, from 0 at its start to 1 at its end, lies before the
    // snap point. The nearest on each side wins.
    float way = snapPoint - std::lerp(ends.x, ends.y, center);
    if (way >= 0 && way < fromBefore) {
      snap.Before = id;
      fromBefore = way;
    } else if (way < 0 && -way < toAfter) {
      snap.After = id;
      toAfter = -way;
    }
  }
  // At either end of the list one side is missing and takes the other's id, with the factor left
  // at 0. With nothing visible both stay -1.
  if (snap.Before < 0) snap.Before = snap.After;
  if (snap.After < 0) snap.After = snap.Before;
  // With points at 100 and 200 and the snap at 125 this is 25 / 100 = 0.25; a page with only the
  // first gets 0.75, one with only the second 0.25.
  if (snap.Before != snap.After) snap.Factor = fromBefore / (fromBefore + toAfter);
  return snap;
}

void Paginator::Tell(IPaginatorElement& element, DataRange visible, const Snap& snap) {
  DataRange range = element.GetDataRange();
  bool isShown = range.Overlaps(visible);
  // Only a change is told, and before the factor, so a page knows that it is shown when that
  // comes.
  if (isShown != element.IsShown()) isShown ? element.OnDataShow() : element.OnDataHide();
  if (!isShown) return;
  bool hasBefore = range.Contains(snap.Before), hasAfter = range.Contains(snap.After);
  float factor = hasBefore && hasAfter ? 1 : hasBefore ? 1 - snap.Factor : hasAfter ? snap.Factor : 0;
  // A page that holds neither is still to come if it begins beyond the thing after the snap point.
  bool direction = hasBefore || hasAfter ? hasAfter : snap.After < range.First;
  element.OnDataChangeHandler(factor, direction, visible);
}

Vec2 Paginator::GetLastPositionsFor(int dataId) const {
  auto found = _lastPositions.find(dataId);
  return found == _lastPositions.end() ? Vec2(0) : found->second;
}

}  // namespace ui::zorvik
