/*
 * Turns distances along a lane into world positions and directions, by way of a spline through its
 * knots and the transform of its object.
 */
#include "game/town/population/roads/SplinePathView.h"

#include "engine/math/Splines.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace town::population {

COMPONENT(SplinePathView)

void SplinePathView::Fields(engine::Fields& f) {
  f("Knots", Knots);
  f("ForbiddenColliders", ForbiddenColliders);
}

Ref<Path> SplinePathView::Spline() const {
  // Built at the first call and then kept, so knots must be set before that to count.
  if (!_spline && !Knots.empty()) _spline = New<Path>(Knots);
  return _spline;
}

float SplinePathView::Length() const { return Spline() ? _spline->Length() : 0; }

Vec3 SplinePathView::PositionToWorld(Vec3 position) const { return GetTransform().ToWorld(position); }

// Only the rotation is applied, so an object's scale doesn't change the length of a direction.
Vec3 SplinePathView::DirectionToWorld(Vec3 direction) const { return GetTransform().Rotation() * direction; }

Vec3 SplinePathView::PathToWorldPosition(float distance) const {
  return PositionToWorld(Spline()->At(ShareOf(distance)));
}

Vec3 SplinePathView::PathToWorldDirection(float distance) const {
  return DirectionToWorld(TangentAt(*Spline(), ShareOf(distance)));
}

bool SplinePathView::IsForbiddenWorldPosition(Vec3 position) const {
  return std::ranges::any_of(ForbiddenColliders, [position](const Ref<BoxCollider>& box) {
    if (!box) return false;
    // Measured in the box's own space, so a turned box works too. Its faces count as inside.
    Vec3 fromMiddle = glm::abs(box->GetTransform().ToLocal(position) - box->Center());
    return glm::all(glm::lessThanEqual(fromMiddle, box->Size() / 2.0f));
  });
}

}  // namespace town::population
