#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/SerialDisposable.h"

namespace legacy {

// Beside a list that goes along with others: tells when the player lays a finger on it or turns the wheel.
class ScrollDragArea final : public Component, public IInitializePotentialDragHandler, public IScrollHandler {
 public:
  void Fields(engine::Fields& f) override;

  void OnInitializePotentialDrag(PointerEvent&) override { _interacting.OnNext(_scroller); }
  void OnScroll(PointerEvent&) override { _interacting.OnNext(_scroller); }

  const Ref<ListScroller>& Scroller() const { return _scroller; }
  Observable<Ref<ListScroller>> Interacting() const { return _interacting; }

 private:
  Ref<ListScroller> _scroller;
  Subject<Ref<ListScroller>> _interacting{this};
};

// Lets lists be scrolled together, however long each is: the others follow the one that was touched last.
class ScrollLink final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // The others are where this one is at once.
  void SetMaster(const Ref<ListScroller>& list);

 private:
  void RefreshSlaves();

  std::vector<Ref<ScrollDragArea>> _scrollAreas;
  Ref<ListScroller> _master;
  Ref<SerialDisposable> _following = AddTo(this, New<SerialDisposable>());
};

}  // namespace legacy
