/*
 * Gives the object's own rectangle its minimal or preferred size, one axis at a time, when the
 * layout arranges it.
 */
#include "engine/canvas/SizeFitter.h"

#include "engine/scene/Register.h"

namespace engine {

COMPONENT(SizeFitter)

void SizeFitter::Fields(engine::Fields& f) {
  f("Horizontal", _fit[AxisX]);
  f("Vertical", _fit[AxisY]);
}

void SizeFitter::SetFit(Fit horizontal, Fit vertical) {
  _fit = {horizontal, vertical};
  RectOf(*this).MarkLayoutDirty();
}

void SizeFitter::Arrange(Axis axis) {
  if (_fit[axis] == Fit::None) return;
  auto& rect = RectOf(*this);
  LayoutNeeds needs = rect.Needs(axis);
  // Preferred never goes below the minimum: needs of 80 and 50 give 80.
  float size = _fit[axis] == Fit::Min ? needs.Min : std::max(needs.Min, needs.Preferred);
  rect.SetSize(axis, std::max(size, 0.0f));
}

}  // namespace engine
