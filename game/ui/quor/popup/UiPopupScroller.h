#pragma once

#include "engine/canvas/ScrollRect.h"
#include "engine/streams/Property.h"
#include "game/ui/quor/common/UiDrag.h"
#include "game/ui/quor/common/UiSwipe.h"

namespace ui::quor {

// A list in a sheet. When it is at its top and the finger goes down, the sheet follows the finger; when the finger
// comes up again, the list takes it back.
class UiPopupScroller final : public ScrollRect, public IInteractable {
 public:
  // How far up the list must be to let go of the finger.
  static constexpr float ScrollToDragPosition = 0.99f;
  static constexpr float MinDragDelta = 0.00001f;

  void Fields(engine::Fields& f) override;

  // Takes how far the sheet is open. Before that, nothing scrolls.
  void Init(Ref<ReadOnlyProperty<float>> rectNormalizedPosition);

  // What the finger does to the sheet.
  Observable<UiDrag::DragEvent> Dragged() const { return _drag->Dragged(); }
  Observable<UiSwipe::SwipeEvent> Swiped() const;
  // The list scrolls on, so the sheet has to be open.
  Observable<> SnapUp() const { return _snapUp; }

  bool Interactable() const override { return IsEnabled() && _drag->Interactable() && _swipe->Interactable(); }
  void SetInteractable(bool interactable) override;

  // From the bottom, 0, to the top; 1 also for a list that doesn't scroll.
  float ScrollVerticalNormalizedPosition() { return Vertical ? NormalizedPosition(AxisY) : 1; }

  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  // What the finger moves: the sheet or the list.
  enum class ScrollerState { Idle, Dragging, Scrolling };

  bool StartedAtTop() const { return _startNormalizedPos >= ScrollToDragPosition; }
  // Whether it is the sheet that follows a finger that has gone so far up.
  bool IsForSheet(float way);
  void DragSheet(PointerEvent& event, float way);
  void ScrollList(PointerEvent& event);

  // They move the sheet, and get the finger from here alone: their object is one that can't be touched.
  Ref<UiDrag> _drag;
  Ref<UiSwipe> _swipe;
  Subject<> _snapUp{this};
  Ref<ReadOnlyProperty<float>> _rectNormalizedPosition;

  std::optional<int> _finger;
  ScrollerState _scrollState = ScrollerState::Idle;
  // Where the finger was when it began, and how far up the list was.
  Vec2 _pointerPos{0, 0};
  float _startNormalizedPos = 0;
  // The way that it went while there were others, which doesn't count.
  Vec2 _skipped{0, 0};
};

}  // namespace ui::quor
