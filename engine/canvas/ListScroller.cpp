/*
 * Shows a long list with views for just the elements in or near the window. Measure turns the
 * sizes from the delegate into a rising row of ends, in which the visible range is found by binary
 * search. ShowVisible then adds or recycles one view at a time at either end of _cells, which
 * stays an unbroken run of elements beginning at _first. Recycled views wait in _recycled until
 * the delegate fetches them through GetCellView. Reloads and jumps all end in MoveTo, which sets
 * the content's place and brings the views up to date.
 */
#include "engine/canvas/ListScroller.h"

#include "engine/base/Log.h"
#include "engine/canvas/PointerEvents.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"

namespace engine {

COMPONENT(ListCellView)
COMPONENT(ListScroller)

void ListCellView::Fields(engine::Fields& f) {
  f("CellIdentifier", CellIdentifier);
  f("OutlastsReload", OutlastsReload);
}

void ListScroller::Fields(engine::Fields& f) {
  f("Direction", Direction);
  f("Padding", Padding);
  f("Spacing", Spacing);
  f("LookAheadBefore", LookAheadBefore);
  f("LookAheadAfter", LookAheadAfter);
  f("SnapWatchOffset", SnapWatchOffset);
  f("SnapJumpToOffset", SnapJumpToOffset);
  f("SnapCellCenterOffset", SnapCellCenterOffset);
}

void ListScroller::OnEnable() {
  // It may have been moved while it was away, which is no news to the scroll rect.
  AddUntilDisabled(Merge({Scroll().ValueChanged(), EveryLateUpdate().First()}).Subscribe([this] {
    // The views come first, so that whoever hears of the position finds them in place.
    ShowVisible();
    _scrolled.OnNext(ScrollPosition());
  }));
  // A finger may bring the content back before anybody has heard that the list was moved.
  AddUntilDisabled(EveryLateUpdate().Subscribe([this] { ShowVisible(); }));
  Measure();
  ShowVisible();
}

void ListScroller::OnSizeChanged() {
  Measure();
  ShowVisible();
}

// Finds or makes the scroll rect and its content on first use, so the list can be filled before it
// was ever enabled.
ScrollRect& ListScroller::Scroll() {
  if (!_scroll) _scroll = Owner().GetOrAddComponent<ScrollRect>();
  if (!_scroll->Content) {
    auto content = New<SceneObject>("Content", New<RectTransform>());
    content->GetTransform().SetParent(&_scroll->ViewRect(), Transform::Keep::LocalPlace);
    _scroll->Content = &RectOf(*content);
  }
  return *_scroll;
}

float ListScroller::ViewportSize() { return Scroll().ViewRect().Size()[Direction]; }

// Content shorter than the window gives 0, which keeps the upper bound of the clamps from falling
// below the lower one.
float ListScroller::ScrollSize() { return std::max(0.0f, Scroll().Content->Size()[Direction] - ViewportSize()); }

// Seen from its start, the content moves to the left or up as the list is scrolled.
float ListScroller::ScrollPosition() {
  Vec2 place = Scroll().Content->AnchoredPosition();
  return Direction == AxisX ? -place.x : place.y;
}

void ListScroller::SetScrollPosition(float position) { MoveTo(std::clamp(position, 0.0f, ScrollSize())); }

void ListScroller::MoveTo(float position) {
  auto& scroll = Scroll();
  scroll.Content->SetAnchoredPosition(Direction, Direction == AxisX ? -position : position);
  // Otherwise a fling that is still going on would carry the list away from its new place.
  scroll.Velocity[Direction] = 0;
  ShowVisible();
}

void ListScroller::ReloadData(float positionFactor) {
  // The position is worked out inside Reload after measuring, so the factor applies to the new
  // length.
  Reload([=, this] { return positionFactor * ScrollSize(); });
}

void ListScroller::ReloadDataAt(float position) {
  float before = ScrollPosition(), length = ScrollSize();
  // Kept here because moving the list sets the velocity to zero.
  Vec2 velocity = Scroll().Velocity;
  Reload([=] { return position; });
  if (before != std::clamp(before, 0.0f, length)) {
    // A finger holds it beyond its end, or it springs back from there.
    if (position != before || length != ScrollSize()) return;
    // Reload has clamped the position. A list pulled to -30 and reloaded at -30 was put at 0, and
    // goes back under the finger here, as its length is the same.
    MoveTo(before);
  }
  Scroll().Velocity = velocity;
}

void ListScroller::Reload(const std::function<float()>& getPosition) {
  // The old views leave before the sizes change, since PlaceCell looks sizes up by index and the
  // new list may be shorter.
  EndJump();
  while (!_cells.empty()) Recycle(LastDataIndex(), true);
  _sizes.clear();
  Ref<IListDelegate> source = _source->Delegate;
  int count = source ? source->GetNumberOfCells(*this) : 0;
  for (int i = 0; i < count; ++i) _sizes.push_back(source->GetCellViewSize(*this, i));
  Measure();
  SetScrollPosition(getPosition());
  // Views that outlast a reload were left switched on; those that no element took up again are
  // switched off now. The loop runs over a copy, since switching off may run code that changes the
  // list.
  for (auto& cell : std::vector(_recycled)) {
    if (cell) cell->Owner().SetActive(false);
  }
}

void ListScroller::Measure() {
  auto& scroll = Scroll();
  scroll.Horizontal = Direction == AxisX;
  scroll.Vertical = Direction == AxisY;

  // Starts one spacing short, which the first step makes up for. With padding 10 and 20, spacing 5
  // and sizes 40 and 60, the ends are 50 and 115 and the length is 135.
  float end = Padding.Before(Direction) - Spacing;
  _ends.clear();
  for (float size : _sizes) _ends.push_back(end += Spacing + size);
  float length = _ends.empty() ? 0 : end + Padding.Along(Direction) - Padding.Before(Direction);

  // It spans the window across, and begins where that does.
  auto& content = *scroll.Content;
  Vec2 position = content.AnchoredPosition(), size{0, 0};
  size[Direction] = length;
  content.SetAnchors(Direction == AxisX ? Vec2(0, 0) : Vec2(0, 1), Direction == AxisX ? Vec2(0, 1) : Vec2(1, 1));
  content.SetPivot(Direction == AxisX ? Vec2(0, 0.5) : Vec2(0.5, 1));
  content.SetSizeDelta(size);
  // The position is set again after anchors, pivot and size, so the list stays where it was
  // scrolled to.
  content.SetAnchoredPosition(position);
  for (auto& cell : _cells) {
    if (cell) PlaceCell(*cell);
  }
}

void ListScroller::PlaceCell(ListCellView& cell) {
  Axis across = Across(Direction);
  auto& rect = RectOf(cell);
  float size = _sizes[cell._dataIndex];
  rect.Place(Direction, _ends[cell._dataIndex] - size, size);
  rect.Place(across, Padding.Before(across), Scroll().Content->Size()[across] - Padding.Along(across));
}

// A place on an end still belongs to the element that ends there, and the gap after it to the next
// one. With ends at 50 and 115, 50 gives 0, 51 gives 1 and 500 gives 1. An empty list gives 0.
int ListScroller::IndexAt(float position) const {
  auto found = std::ranges::lower_bound(_ends, position);
  return std::max(0, std::min(int(found - _ends.begin()), NumberOfCells() - 1));
}

float ListScroller::PositionOf(int dataIndex, Edge edge) const {
  if (_ends.empty()) return 0;
  dataIndex = std::clamp(dataIndex, 0, NumberOfCells() - 1);
  if (edge == Edge::After) return _ends[dataIndex];
  return dataIndex == 0 ? 0 : _ends[dataIndex] - _sizes[dataIndex];
}

Ref<ListCellView> ListScroller::CellViewAt(int dataIndex) const {
  return dataIndex >= _first && dataIndex <= LastDataIndex() ? _cells[dataIndex - _first] : nullptr;
}

void ListScroller::ShowVisible() {
  // Whoever is told of a view may scroll or reload the list; the one who is at it already takes that into account.
  if (std::exchange(_isShowing, true)) return;
  // Each step works the range out afresh, since the one before may have moved or refilled the
  // list.
  while (ShowOrRecycleOne()) {
  }
  _isShowing = false;
}

bool ListScroller::ShowOrRecycleOne() {
  int first = 0, end = 0;
  if (!_ends.empty()) {
    float start = ScrollPosition();
    first = IndexAt(start - LookAheadBefore);
    end = IndexAt(start + ViewportSize() + LookAheadAfter) + 1;
  }
  // Recycling goes before showing, so that a new element can use the view just freed. With views
  // for 3 to 5 and 4 to 6 wanted, 3 is recycled first and 6 shown next.
  if (!_cells.empty() && (_first < first || LastDataIndex() >= end)) {
    Recycle(_first < first ? _first : LastDataIndex());
    return true;
  }
  // After a long leap no view is left, and the run starts at the new place without passing through
  // the elements between.
  if (_cells.empty()) _first = first;
  if (_first == first && LastDataIndex() + 1 == end) return false;
  ShowCell(_first > first ? _first - 1 : LastDataIndex() + 1);
  return true;
}

void ListScroller::ShowCell(int dataIndex) {
  // An element that had a view before the list was filled anew gets the same one, and with it the finger that is on it.
  auto former = std::ranges::find_if(_recycled, [=](auto& view) { return view && view->_dataIndex == dataIndex; });
  // GetCellView takes the first view of the right kind, so this one goes to the front while the
  // others keep their order.
  if (former != _recycled.end()) std::rotate(_recycled.begin(), former, former + 1);

  _next = dataIndex;
  Ref<ListCellView> cell;
  // If the delegate fails, the empty reference still takes its place in _cells, so that positions
  // there keep matching the indices.
  LogFailures([&] { cell = _source->Delegate->GetCellView(*this, dataIndex); });
  // What comes later lies over what comes before.
  if (dataIndex < _first) {
    _first = dataIndex;
    _cells.push_front(cell);
    if (cell) cell->GetTransform().MoveToFirstSibling();
  } else {
    _cells.push_back(cell);
    if (cell) cell->GetTransform().MoveToLastSibling();
  }
  if (!cell) return;
  // To any other element, that finger means nothing.
  if (cell->_dataIndex != dataIndex) The<PointerEvents>().TakeFromButtonsOn(cell->Owner());
  cell->_dataIndex = dataIndex;
  cell->_isActive = true;
  // The view knows its element and stands in its place before it is switched on and anyone is
  // told.
  PlaceCell(*cell);
  cell->Owner().SetActive(true);
  _visibilityChanged.OnNextEach(cell);
}

// Only ever the first or the last one.
void ListScroller::Recycle(int dataIndex, bool isForReload) {
  Ref<ListCellView> cell = CellViewAt(dataIndex);
  if (dataIndex == _first) {
    ++_first;
    _cells.pop_front();
  } else {
    _cells.pop_back();
  }
  if (!cell) return;
  cell->_isActive = false;
  if (!isForReload || !cell->OutlastsReload) cell->Owner().SetActive(false);
  // It keeps its _dataIndex, by which ShowCell recognises it after a reload.
  _recycled.push_back(cell);
  _visibilityChanged.OnNextEach(cell);
}

void ListScroller::RecycleAll() {
  while (!_cells.empty()) Recycle(LastDataIndex());
}

void ListScroller::ClearAll() {
  // Without ends no element is wanted, so a listener that scrolls during the recycling below
  // brings no view back.
  _sizes.clear();
  _ends.clear();
  RecycleAll();
  for (auto& cell : std::exchange(_recycled, {})) {
    if (cell) cell->Owner().DestroyNow();
  }
}

void ListScroller::RefreshActiveCellViews() {
  // A copy, since a view may scroll or reload the list while it refreshes.
  for (auto& cell : std::deque(_cells)) {
    if (cell) cell->RefreshCellView();
  }
}

Ref<ListCellView> ListScroller::GetCellView(const Ref<ListCellView>& model) {
  std::string kind = model->CellIdentifier.empty() ? fmt::format("#{}", model->InstanceId()) : model->CellIdentifier;
  // Destroyed views go first, because the search reads the kind of each.
  std::erase_if(_recycled, [](auto& cell) { return !cell; });
  auto found = std::ranges::find(_recycled, kind, [](auto& cell) { return cell->_kind; });
  if (found != _recycled.end()) {
    auto cell = *found;
    _recycled.erase(found);
    // A view that outlasted the reload may still be on. For another element it is switched off, so
    // that it starts anew when ShowCell switches it on.
    if (cell->_dataIndex != _next) cell->Owner().SetActive(false);
    return cell;
  }
  auto cell = Instantiate(model, Scroll().Content.Get());
  cell->_kind = kind;
  return cell;
}

void ListScroller::JumpTo(int dataIndex, Jump jump) {
  if (_jump) _jump->Kill();
  // The new callbacks are in place before the jump begins, since one without duration completes
  // inside BeginJump. The old jump's Completed is dropped, and its Replaced is called last, so
  // that it may start a jump itself.
  _jumpCompleted = std::move(jump.Completed);
  auto replaced = std::exchange(_jumpReplaced, std::move(jump.Replaced));
  BeginJump(dataIndex, jump);
  if (replaced) replaced();
}

void ListScroller::BeginJump(int dataIndex, const Jump& jump) {
  if (!_ends.empty()) dataIndex = std::clamp(dataIndex, 0, NumberOfCells() - 1);
  float size = _ends.empty() ? 0 : _sizes[dataIndex];
  float before = jump.CountsSpacing && dataIndex > 0 ? Spacing : 0;
  float after = jump.CountsSpacing && dataIndex < NumberOfCells() - 1 ? Spacing : 0;
  // An element from 100 to 140 with a spacing of 10 on both sides, brought by its middle to the
  // middle of a window of 200, gives 100 - 10 + 60 * 0.5 - 100 = 20.
  float target = PositionOf(dataIndex, Edge::Before) - before + (before + size + after) * jump.CellOffset -
                 ViewportSize() * jump.ScrollerOffset;
  // Elements near the ends may not reach the wanted point, as the list does not go further than it
  // can scroll.
  target = std::clamp(target, 0.0f, ScrollSize());
  if (jump.Duration <= 0 || target == ScrollPosition()) {
    SetScrollPosition(target);
    return EndJump();
  }
  auto move = [this](float position) {
    // A finger on the list is stronger.
    Scroll().IsDragging() ? EndJump() : MoveTo(position);
  };
  Scroll().IsLed = true;
  _jump = Tween::FromTo(this, ScrollPosition(), target, jump.Duration, move)
              ->SetEase(jump.Ease)
              ->SetTime(TimeKind::Real)
              ->OnComplete(this, [this] { EndJump(); });
}

void ListScroller::EndJump() {
  // Each field is emptied before anything is called, so Completed can start another jump without
  // this one wiping it out.
  if (auto jump = std::exchange(_jump, {})) {
    jump->Kill();
    Scroll().IsLed = false;
  }
  _jumpReplaced = nullptr;
  if (auto completed = std::exchange(_jumpCompleted, {})) completed();
}

}  // namespace engine
