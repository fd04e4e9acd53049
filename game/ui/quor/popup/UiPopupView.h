#pragma once

#include "game/core/animation/Keys.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class CanvasGroup;
}
namespace core {
class UiPositionConstraint;
}

namespace ui::quor {

class UiButton;
class UiPopupHandle;
class UiPopupScroller;

// A sheet that slides up from the bottom of the screen, as its designer set it. `PopupEntity` brings it to life.
class UiPopupView final : public UiComponent {
 public:
  // What moves.
  Ref<RectTransform> ContainerRect;
  // Where callers place what the sheet shows.
  Ref<RectTransform> ContentRect;
  // Where the container is when the sheet is closed, and when it is open. Two equal ones stand for a sheet that comes
  // from right below its place, and stops above whatever covers the lower end of the screen.
  Ref<Vector2Keys> PositionKeys;
  // A list in the sheet; may be missing.
  Ref<UiPopupScroller> ScrollRect;
  // The part of the sheet by which it is dragged; may be missing.
  Ref<UiPopupHandle> Handle;
  // Keeps the container within reach while a finger holds it: between the two positions, unless it says otherwise.
  Ref<UiPositionConstraint> PositionConstraint;
  // These close the sheet, and may be missing: the area around it, and a button with a cross.
  Ref<UiButton> BackgroundButton, CloseButton;
  Ref<engine::CanvasGroup> CanvasGroup;

  float ShowDuration = 0.35f;
  TweenEase ShowEase;
  float HideDuration = 0.35f;
  TweenEase HideEase;
  // Whether the object is active only while the sheet is not closed.
  bool AutoEnable = false;
  // How far the eases that swing beyond their end do so.
  float Overshoot = 0.75f;

  // Whether a sideways flick leaves it open, as it may mean something to whoever opened it.
  bool HeedsSidewaysSwipes = true;
  // What happens when a finger lets go: a sheet that is open farther than this opens, others close.
  float SnapThreshold = 0.65f;
  float SnapDuration = 0.25f;
  TweenEase SnapUpEase;
  TweenEase SnapDownEase;
  TweenEase SwipeDownEase;

  void Fields(engine::Fields& f) override;

  // Derives the positions and the constraint that nobody has set from the size of the sheet.
  void WorkOutPositions();
  // Brings the open position to where the lower end of the screen is free now, as it may have been turned. Tells by how
  // much that has moved.
  float FollowScreen();

  // How far the sheet is open: from 0, closed, to 1. Less or more when it is beyond these.
  float NormalizedPosition() const;

 private:
  // What covered the lower end of the screen when a position was derived from that.
  std::optional<float> _coveredBelow;
  bool _isConstraintDerived = false;
};

}  // namespace ui::quor
