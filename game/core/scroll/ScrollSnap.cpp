/*
 * Turns the end of a drag, a swipe or a turn of the wheel into a jump that brings the middle of a
 * cell to the middle of the window. `Snap` takes the cell nearest at hand and `Step` a neighbour,
 * both pass over ignored cells, and `JumpTo` sets the list going. The current cell changes in
 * `OnJumped` when a jump arrives, but also when a drag begins or a step measures anew.
 */
#include "game/core/scroll/ScrollSnap.h"

#include "engine/base/Lifetime.h"
#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/scroll/CellPlaces.h"

namespace core {

COMPONENT(ScrollSnap)

void ScrollSnap::Fields(engine::Fields& f) {
  f("ListScroller", _listScroller);
  f("OneSwipeOneCell", _oneSwipeOneCell);
  f("JumpTime", _jumpTime);
  f("JumpTweenType", _jumpTweenType);
}

float ScrollSnap::GetCurrentPosition() const { return FocusOf(*_listScroller); }
int ScrollSnap::GetIndexForPosition(float position) const { return _listScroller->IndexAt(position); }
float ScrollSnap::GetCellPosition(int index) const { return CenterOf(*_listScroller, index); }

void ScrollSnap::JumpTo(int index, float time, std::function<void()> completed) {
  ListScroller::Jump jump{.ScrollerOffset = 0.5f, .CellOffset = 0.5f, .CountsSpacing = false, .Duration = time};
  jump.Ease = _jumpTweenType;
  jump.Completed = OnBehalfOf(this, [this, index, completed] {
    OnJumped(index);
    TryInvoke(completed);
  });
  // A jump that is replaced calls `completed` as well, but neither changes the current cell nor
  // tells of a snap.
  jump.Replaced = OnBehalfOf(this, [completed] { TryInvoke(completed); });
  _listScroller->JumpTo(index, std::move(jump));
}

void ScrollSnap::OnJumped(int index) {
  // A finger may have stopped it on its way.
  if (_listScroller->Scroll().IsDragging()) return;
  _currentIndex = index;
  _snapped.OnNext(index);
}

void ScrollSnap::OnBeginDrag(PointerEvent&) { _currentIndex = GetCurrentIndex(); }
void ScrollSnap::OnEndDrag(PointerEvent&) { Snap(); }

void ScrollSnap::Snap() {
  // A jump under way, such as that of a swipe, is not replaced by one to the cell now in the
  // middle.
  if (_listScroller->IsJumping() || _listScroller->NumberOfCells() == 0) return;
  int index = GetCurrentIndex();
  while (_ignoredIndexes.contains(index)) ++index;
  JumpTo(index);
}

void ScrollSnap::OnSwiped(SwipeDirection direction) {
  if (direction == SwipeDirection::Left) Step(1);
  if (direction == SwipeDirection::Right) Step(-1);
}

// Not while it is on its way: a touch pad reports many little turns.
void ScrollSnap::OnScroll(PointerEvent& event) {
  // A turn of (0, -1) gives 1 and leads to the next cell, (-1, 0) gives -1 and leads back.
  float turn = event.ScrollDelta.x - event.ScrollDelta.y;
  if (!_listScroller->IsJumping() && turn != 0) Step(turn > 0 ? 1 : -1);
}

void ScrollSnap::Step(int step) {
  bool isPast = true;
  if (!_oneSwipeOneCell) {
    _currentIndex = GetCurrentIndex();
    // What is in the middle but for the rounding counts as past it in both directions.
    isPast = (GetCurrentPosition() - GetCellPosition(_currentIndex)) * float(step) > -0.01f;
  }
  // An empty list makes this -1; the `max` below then keeps the upper bound of the clamp from
  // falling under the lower one.
  int last = _cellCount.value_or(_listScroller->NumberOfCells()) - 1;
  int target = isPast ? std::clamp(_currentIndex + step, 0, std::max(last, 0)) : _currentIndex;
  while (_ignoredIndexes.contains(target)) target += step;
  if (target != _currentIndex) JumpTo(target);
}

}  // namespace core
