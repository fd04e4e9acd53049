/*
 * Checks the position late in the frame, after the updates that may have moved the object, and
 * corrects only the axes that are switched on.
 */
#include "game/core/view/UiPositionConstraint.h"

#include "engine/scene/Register.h"

namespace core {

COMPONENT(UiPositionConstraint)

namespace {

// A range that is upside down has only its ends.
float Clamp(float value, Vec2 range) { return value < range.x ? range.x : std::min(value, range.y); }

}  // namespace

void UiPositionConstraint::Fields(engine::Fields& f) {
  f("Horizontal", Horizontal);
  f("HorizontalMinMax", HorizontalMinMax);
  f("Vertical", Vertical);
  f("VerticalMinMax", VerticalMinMax);
}

void UiPositionConstraint::OnLateUpdate() {
  Vec2 position = GetRect().AnchoredPosition(), allowed = position;
  // With a range from 10 down to -10, 0 becomes 10 and 25 becomes -10.
  if (Horizontal) allowed.x = Clamp(position.x, HorizontalMinMax);
  if (Vertical) allowed.y = Clamp(position.y, VerticalMinMax);
  if (allowed != position) GetRect().SetAnchoredPosition(allowed);
}

}  // namespace core
