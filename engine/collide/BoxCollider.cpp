#include "engine/collide/BoxCollider.h"

#include <BulletCollision/CollisionShapes/btBoxShape.h>

#include "engine/collide/Bullet.h"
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

Convex BoxCollider::InWorld() const { return Convex::Box(GetTransform().LocalToWorld(), _center, _size); }

std::vector<SolidShape> BoxCollider::MakeShapes(Vec3 scale) const {
  std::vector<SolidShape> shapes;
  Vec3 reach = SolidSize(_size * scale) / 2.0f;
  shapes.push_back({.Shape = std::make_unique<btBoxShape>(ToBullet(reach)), .Center = _center * scale});
  return shapes;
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

}  // namespace engine
