#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/common/UiDrag.h"
#include "game/ui/quor/common/UiSwipe.h"

namespace core {
class UiPositionConstraint;
}

namespace ui::quor {

class SnapLogic;
class UiPopupHandle;
class UiPopupScroller;

// Decides what becomes of a sheet when the player's finger lets it go. It does so at the end of the frame, when all of
// the gesture is known: a swipe goes before the end of the drag that it was part of.
class InteractionLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // These two may be missing.
    Ref<UiPopupScroller> ScrollRect;
    Ref<UiPopupHandle> Handle;
    Ref<UiPositionConstraint> PositionConstraint;
    Ref<SnapLogic> Snap;
    bool HeedsSidewaysSwipes = true;
    // Asked when a finger wants to take the sheet from whatever else moves it. Answers whether it may.
    std::function<bool()> TakeHold;
  };

  explicit InteractionLogic(Ctx ctx);

 private:
  template <class Source>
  void Listen(const Source& source);
  void OnDragged(DragState state);

  void ResolveInteractions();
  void ResolveSwipe(SwipeDirection direction);

  Ctx _ctx;
  // What this frame has brought.
  std::optional<UiSwipe::SwipeEvent> _swipeEvent;
  bool _hasDragEnded = false;
  // The finger was taken from the sheet, and not lifted.
  bool _wasTakenAway = false;
};

}  // namespace ui::quor
