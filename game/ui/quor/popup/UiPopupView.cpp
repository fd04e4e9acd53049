/*
 * Turns the two position keys of a sheet into the scale on which the rest of the code measures how
 * far it is open. WorkOutPositions comes first, as it moves equal keys apart and derives the reach
 * of the constraint from them. FollowScreen then corrects only what was derived, and
 * NormalizedPosition reads the keys as they are now.
 */
#include "game/ui/quor/popup/UiPopupView.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Register.h"
#include "game/core/view/UiPositionConstraint.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/UiPopupHandle.h"
#include "game/ui/quor/popup/UiPopupScroller.h"

namespace ui::quor {

COMPONENT(UiPopupView)

void UiPopupView::Fields(engine::Fields& f) {
  f("ContainerRect", ContainerRect);
  f("ContentRect", ContentRect);
  f("PositionKeys", PositionKeys);
  f("ScrollRect", ScrollRect);
  f("Handle", Handle);
  f("PositionConstraint", PositionConstraint);
  f("BackgroundButton", BackgroundButton);
  f("CloseButton", CloseButton);
  f("CanvasGroup", CanvasGroup);

  f("ShowDuration", ShowDuration);
  f("ShowEase", ShowEase);
  f("HideDuration", HideDuration);
  f("HideEase", HideEase);
  f("AutoEnable", AutoEnable);
  f("Overshoot", Overshoot);

  f("HeedsSidewaysSwipes", HeedsSidewaysSwipes);
  f("SnapDuration", SnapDuration);
  f("SnapThreshold", SnapThreshold);
  f("SnapUpEase", SnapUpEase);
  f("SnapDownEase", SnapDownEase);
  f("SwipeDownEase", SwipeDownEase);
}

// The safe area is told in shares of the screen: 0.04 of a height of 850 makes 34.
static float CoveredBelow() { return The<Screen>().SafeArea().Min.y * Canvas::ScreenSize().y; }

void UiPopupView::WorkOutPositions() {
  Vec2 closed = PositionKeys->Get(0), open = PositionKeys->Get(1);
  // With both keys at 0, a height of 600 and 34 covered, closed becomes -600 and open 34. A later
  // call finds them apart and leaves them.
  if (closed.y == open.y) {
    closed.y -= ContainerRect->Size().y;
    _coveredBelow = CoveredBelow();
    open.y += *_coveredBelow;
  }
  PositionKeys->Set(0, closed);
  PositionKeys->Set(1, open);

  // A range that the designer has set stays, and FollowScreen won't touch it either.
  if (PositionConstraint->Vertical) return;
  _isConstraintDerived = PositionConstraint->Vertical = true;
  PositionConstraint->VerticalMinMax = {closed.y, open.y};
}

float UiPopupView::FollowScreen() {
  // Nothing was derived from the screen, so the designer's open position holds.
  if (!_coveredBelow) return 0;
  // From 34 to 20 the rise is -14, and 20 is kept for the next call, so no change counts twice.
  float covered = CoveredBelow(), rise = covered - std::exchange(*_coveredBelow, covered);
  if (rise == 0) return 0;
  PositionKeys->Set(1, PositionKeys->Get(1) + Vec2(0, rise));
  // Only the upper end moves; the closed position doesn't depend on what is covered.
  if (_isConstraintDerived) PositionConstraint->VerticalMinMax.y += rise;
  return rise;
}

float UiPopupView::NormalizedPosition() const {
  float closed = PositionKeys->Get(0).y, open = PositionKeys->Get(1).y;
  // Needs keys that differ. Between -600 and 34, a container at -283 is half open: 317 / 634.
  return (ContainerRect->AnchoredPosition().y - closed) / (open - closed);
}

}  // namespace ui::quor
