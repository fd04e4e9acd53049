/*
 * Shares one finger between a list and the sheet around it. OnBeginDrag() notes where the finger
 * and the list start, and OnDrag() then asks IsForSheet() who gets the way. _scrollState keeps the
 * last answer, so that a change of hands ends or begins the sheet's drag.
 */
#include "game/ui/quor/popup/UiPopupScroller.h"

#include "engine/base/Failure.h"
#include "engine/scene/Register.h"

namespace ui::quor {

COMPONENT(UiPopupScroller)

void UiPopupScroller::Fields(engine::Fields& f) {
  ScrollRect::Fields(f);
  f("Drag", _drag);
  f("Swipe", _swipe);
}

void UiPopupScroller::Init(Ref<ReadOnlyProperty<float>> rectNormalizedPosition) {
  if (!rectNormalizedPosition) throw ArgumentNull("rectNormalizedPosition");
  _rectNormalizedPosition = std::move(rectNormalizedPosition);
}

Observable<UiSwipe::SwipeEvent> UiPopupScroller::Swiped() const {
  // A list that flies up or down is no matter of the sheet.
  return _swipe->Swiped().Where([this](const UiSwipe::SwipeEvent& swipe) {
    return IsSideways(swipe.Direction) || _scrollState == ScrollerState::Dragging;
  });
}

void UiPopupScroller::SetInteractable(bool interactable) {
  SetEnabled(interactable);
  _drag->SetInteractable(interactable);
  _swipe->SetInteractable(interactable);
}

void UiPopupScroller::OnBeginDrag(PointerEvent& event) {
  if (!Gesture::MayBegin(event, _finger) || !_rectNormalizedPosition) return;

  _finger = event.PointerId;
  _scrollState = ScrollerState::Idle;
  _skipped = {0, 0};
  // A list that fits has nothing to scroll and counts as being at its top.
  bool fits = RectOf(*this).Size().y > Content->Size().y;
  _startNormalizedPos = fits ? 1 : ScrollVerticalNormalizedPosition();
  _pointerPos = event.Position;
  ScrollRect::OnBeginDrag(event);
  _swipe->OnBeginDrag(event);
}

void UiPopupScroller::OnDrag(PointerEvent& event) {
  if (_finger != event.PointerId) return;
  if (!Gesture::IsAlone(event)) {
    // Way made beside other fingers is summed up and taken off later positions, so nothing leaps
    // when they are gone.
    _skipped += event.Delta;
    return;
  }

  PointerEvent seen = event;
  seen.Position -= _skipped;
  _swipe->OnDrag(seen);
  // Counted from where the drag began, not from the last event.
  float way = seen.Position.y - _pointerPos.y;
  if (std::abs(way) < MinDragDelta) return;
  if (IsForSheet(way)) {
    DragSheet(seen, way);
  } else {
    ScrollList(seen);
  }
}

bool UiPopupScroller::IsForSheet(float way) {
  // A list that was further down keeps what it has begun.
  if (!StartedAtTop() && _scrollState != ScrollerState::Idle) return _scrollState == ScrollerState::Dragging;
  bool isAtTop = StartedAtTop() || ScrollVerticalNormalizedPosition() > ScrollToDragPosition;
  return isAtTop && way < 0 && _rectNormalizedPosition->Value() <= 1;
}

void UiPopupScroller::DragSheet(PointerEvent& event, float way) {
  if (std::exchange(_scrollState, ScrollerState::Dragging) != ScrollerState::Dragging) {
    SetNormalizedPosition(1, AxisY);
    // The sheet gets the way down from the start alone; what was above it belonged to the list.
    PointerEvent start = event;
    // If the finger drops 160 points in one event and ends 100 below its start, the greater of
    // -160 and -100 is taken: the sheet gets 100, and 60 were the list's.
    start.Position.y -= std::max(event.Delta.y, way);
    _drag->OnBeginDrag(start);
  }
  _drag->OnDrag(event);
}

void UiPopupScroller::ScrollList(PointerEvent& event) {
  auto before = std::exchange(_scrollState, ScrollerState::Scrolling);
  // The sheet's drag ends before the list moves.
  if (before == ScrollerState::Dragging) _drag->OnEndDrag(event);
  if (before != ScrollerState::Scrolling && StartedAtTop()) {
    SetNormalizedPosition(1, AxisY);
    _snapUp.OnNext();
  }
  ScrollRect::OnDrag(event);
}

void UiPopupScroller::OnEndDrag(PointerEvent& event) {
  if (_finger != event.PointerId) return;
  _finger.reset();
  ScrollRect::OnEndDrag(event);
  _swipe->OnEndDrag(event);
  if (_scrollState != ScrollerState::Dragging) return;
  // After ScrollRect::OnEndDrag(), so that the list doesn't fly on with speed that belonged to the
  // sheet.
  StopMovement();
  _drag->OnEndDrag(event);
}

}  // namespace ui::quor
