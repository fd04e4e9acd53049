#include "engine/collide/BoxCollider.h"

#include "engine/collide/Convex.h"
#include "engine/data/Fields.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(BoxCollider)

void BoxCollider::Fields(engine::Fields& f) {
  Collider::Fields(f);
  f("Center", _center);
  f("Size", _size);
}

void BoxCollider::SetCenter(Vec3 center) {
  _center = center;
  MarkChanged();
}

void BoxCollider::SetSize(Vec3 size) {
  _size = size;
  MarkChanged();
}

Bounds BoxCollider::WorldBounds() const {
  Vec3 reach = glm::abs(_size) * 0.5f;
  return Bounds{.Min = _center - reach, .Max = _center + reach}.Transformed(GetTransform().LocalToWorld());
}

std::optional<float> BoxCollider::DistanceAlong(const Ray& ray) const {
  // Seen from the object the box is upright. The direction keeps its stretched length there, so distances stay the
  // same.
  auto toLocal = InverseOf(GetTransform().LocalToWorld());
  if (!toLocal) return {};
  Vec3 origin = Vec3(*toLocal * Vec4(ray.Origin, 1)) - _center;
  Vec3 direction = *toLocal * Vec4(ray.Direction, 0);

  float enter = 0, leave = std::numeric_limits<float>::infinity();
  for (int axis = 0; axis < 3; ++axis) {
    float half = std::abs(_size[axis]) / 2;
    if (direction[axis] == 0) {
      if (std::abs(origin[axis]) > half) return {};
      continue;
    }
    float a = (-half - origin[axis]) / direction[axis], b = (half - origin[axis]) / direction[axis];
    enter = std::max(enter, std::min(a, b));
    leave = std::min(leave, std::max(a, b));
  }
  return enter > 0 && enter <= leave ? std::optional(enter) : std::nullopt;
}

bool BoxCollider::Overlaps(const Convex& solid) const {
  return Overlap(solid, Convex::Box(GetTransform().LocalToWorld(), _center, _size));
}

}  // namespace engine
