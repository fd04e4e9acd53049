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

std::optional<BoxCollider::Meeting> BoxCollider::Meet(const Ray& ray, float radius) const {
  // Seen from the object the box is upright. The direction keeps its stretched length there, so distances stay the
  // same.
  auto toLocal = InverseOf(GetTransform().LocalToWorld());
  if (!toLocal) return {};
  Vec3 origin = Vec3(*toLocal * Vec4(ray.Origin, 1)) - _center;
  Vec3 direction = *toLocal * Vec4(ray.Direction, 0);
  Vec3 half = glm::abs(_size) / 2.0f, reach = half;
  if (radius > 0) reach += radius / glm::abs(GetTransform().WorldScale());

  float enter = 0, leave = std::numeric_limits<float>::infinity();
  for (int axis = 0; axis < 3; ++axis) {
    if (direction[axis] == 0) {
      if (std::abs(origin[axis]) > reach[axis]) return {};
      continue;
    }
    float a = (-reach[axis] - origin[axis]) / direction[axis], b = (reach[axis] - origin[axis]) / direction[axis];
    enter = std::max(enter, std::min(a, b));
    leave = std::min(leave, std::max(a, b));
  }
  if (enter > leave) return {};
  Vec3 met = glm::abs(origin + direction * enter);
  int sidesBeyond = int(met.x > half.x) + int(met.y > half.y) + int(met.z > half.z);
  // What touches it from the start doesn't meet it. Off an edge, a ball may still be on its way.
  if (enter <= 0 && sidesBeyond < 2) return {};
  return Meeting{.Distance = enter, .SidesBeyond = sidesBeyond};
}

std::optional<float> BoxCollider::DistanceAlong(const Ray& ray) const {
  auto meeting = Meet(ray, 0);
  return meeting ? std::optional(meeting->Distance) : std::nullopt;
}

std::optional<float> BoxCollider::DistanceOfBall(const Ray& ray, float radius) const {
  auto meeting = Meet(ray, radius);
  if (!meeting) return {};
  // At an edge or a corner the ball gets farther than at a side.
  return meeting->SidesBeyond > 1 ? ConvexCollider::DistanceOfBall(ray, radius) : meeting->Distance;
}

}  // namespace engine
