/*
 * Decides where a popup goes when the player lets go of it. Drags and swipes come from the
 * scroller and the handle, either of which may be absent. The start of a drag acts at once, while
 * its end and any swipe are only noted and settled together at the end of the frame. One lift can
 * bring both, and so leads to a single snap, in which the swipe outranks the drag.
 */
#include "game/ui/quor/popup/InteractionLogic.h"

#include "engine/canvas/PointerEvents.h"
#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/view/UiPositionConstraint.h"
#include "game/ui/quor/popup/SnapLogic.h"
#include "game/ui/quor/popup/UiPopupHandle.h"
#include "game/ui/quor/popup/UiPopupScroller.h"

namespace ui::quor {

InteractionLogic::InteractionLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  // Off until a drag has started and TakeHold has agreed, so the popup doesn't follow a finger
  // before that.
  _ctx.PositionConstraint->SetEnabled(false);
  if (_ctx.ScrollRect) {
    Listen(*_ctx.ScrollRect);
    AddTo(this, _ctx.ScrollRect->SnapUp().Subscribe([this] { _ctx.Snap->SnapUp(); }));
  }
  if (_ctx.Handle) Listen(*_ctx.Handle);
  AddTo(this, EveryEndOfFrame().Subscribe([this] { ResolveInteractions(); }));
}

template <class Source>
void InteractionLogic::Listen(const Source& source) {
  AddTo(this, source.Dragged().Subscribe([this](const UiDrag::DragEvent& event) { OnDragged(event.State); }));
  AddTo(this, source.Swiped().Subscribe([this](const UiSwipe::SwipeEvent& event) {
    // A sideways swipe that isn't heeded is not even noted, so a drag that ends in the same frame
    // still snaps to the closest place.
    if (_ctx.HeedsSidewaysSwipes || !IsSideways(event.Direction)) _swipeEvent = event;
  }));
}

void InteractionLogic::OnDragged(DragState state) {
  if (state == DragState::Ended) {
    _hasDragEnded = true;
    _wasTakenAway = The<PointerEvents>().IsTakingAway();
  }
  if (state != DragState::Started || !TryInvoke(_ctx.TakeHold)) return;
  _ctx.PositionConstraint->SetEnabled(true);
  _ctx.Snap->StopSnap();
}

void InteractionLogic::ResolveInteractions() {
  // All three notes are emptied before the first return, so that nothing is left for a later
  // frame. The exchange of _wasTakenAway stands left of the ||, as on the right it could be
  // skipped.
  auto swipe = std::exchange(_swipeEvent, {});
  bool hasDragEnded = std::exchange(_hasDragEnded, false);
  bool wasTakenAway = std::exchange(_wasTakenAway, false) || The<PointerEvents>().HasTakenAll();
  if (!swipe && !hasDragEnded) return;

  // Comes before TakeHold is asked, so the popup stops following the finger even when the hold is
  // refused.
  _ctx.PositionConstraint->SetEnabled(false);
  if (!TryInvoke(_ctx.TakeHold)) return;
  if (wasTakenAway) {
    // Only the player closes it, and not behind what another finger has tapped in this very frame.
    _ctx.Snap->PlaySnapUp();
  } else if (swipe) {
    ResolveSwipe(swipe->Direction);
  } else {
    _ctx.Snap->PlaySnapToClosest();
  }
}

void InteractionLogic::ResolveSwipe(SwipeDirection direction) {
  switch (direction) {
    case SwipeDirection::Left: return _ctx.Snap->SnapLeft();
    case SwipeDirection::Right: return _ctx.Snap->SnapRight();
    case SwipeDirection::Up: return _ctx.Snap->PlaySnapUp();
    case SwipeDirection::Down: return _ctx.Snap->PlaySwipeDown();
    case SwipeDirection::Unknown: return;
  }
}

}  // namespace ui::quor
