#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/math/Ease.h"
#include "engine/streams/Subject.h"
#include "game/core/view/SwipeGesture.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class ListScroller;
}

namespace core {

// Brings a list to rest with one of its cells in the middle of the window, and lets a flick or the mouse wheel take it
// to the next one.
class ScrollSnap : public UiComponent, public IBeginDragHandler, public IEndDragHandler, public IScrollHandler {
 public:
  void Fields(engine::Fields& f) override;

  // The cell at which the list has come to rest, or which was in the middle when it was last taken hold of.
  int CurrentIndex() const { return _currentIndex; }

  // How many cells flicks may reach; all of them when nobody says so.
  void SetCellCount(int count) { _cellCount = count; }
  // The cells at which it never stops, such as the spacers between groups.
  template <class Indexes>
  void SetIndexesToIgnore(const Indexes& indexes) {
    _ignoredIndexes.clear();
    for (int index : indexes) _ignoredIndexes.insert(index);
  }

  // `completed` is called when the jump is over, be it because a finger or another jump has ended it: screens
  // lock the input until then.
  void JumpTo(int index) { JumpTo(index, _jumpTime); }
  void JumpTo(int index, float time, std::function<void()> completed = {});

  int GetCurrentIndex() const { return GetIndexForPosition(GetCurrentPosition()); }
  // The middle of the window, in points from the start of the list.
  float GetCurrentPosition() const;
  int GetIndexForPosition(float position) const;
  // The middle of a cell.
  float GetCellPosition(int index) const;

  void OnBeginDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnScroll(PointerEvent& event) override;

 protected:
  void OnSwiped(SwipeDirection direction);
  // Tells the cell that every jump has brought to the middle.
  Observable<int> Snapped() const { return _snapped; }

 private:
  void OnJumped(int index);
  void Snap();
  // One cell on, or back with -1.
  void Step(int step);

  Ref<ListScroller> _listScroller;
  // Whether a flick goes on by one cell from where the list was taken hold of, however far it was dragged.
  bool _oneSwipeOneCell = false;
  float _jumpTime = 0.2f;
  Ease _jumpTweenType = Ease::OutQuad;

  int _currentIndex = 0;
  std::optional<int> _cellCount;
  std::unordered_set<int> _ignoredIndexes;
  Subject<int> _snapped{this};
};

}  // namespace core
