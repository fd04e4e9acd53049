/*
 * Reduces a capsule to a straight piece with a radius around it, in the world for rays and overlap
 * tests and in the object's scale for bodies; both take their measures from At, so they agree.
 */
#include "engine/collide/CapsuleCollider.h"

#include <BulletCollision/CollisionShapes/btCapsuleShape.h>

#include "engine/collide/Bullet.h"
#include "engine/data/Fields.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(CapsuleCollider)

void CapsuleCollider::Fields(engine::Fields& f) {
  Collider::Fields(f);
  f("Center", _center);
  f("Radius", _radius);
  f("Height", _height);
}

void CapsuleCollider::SetSize(float radius, float height) {
  _radius = radius;
  _height = height;
  MarkChanged();
}

CapsuleCollider::Measures CapsuleCollider::At(Vec3 scale) const {
  // The ends take their share of the height. With radius 0.5 and height 2, scale 1 leaves 1
  // straight; a scale of 3 along x gives radius 1.5 and 2 - 3, held at 0, which is a ball.
  scale = glm::abs(scale);
  float radius = std::abs(_radius) * std::max(scale.x, scale.z);
  return {.Radius = radius, .Straight = std::max(std::abs(_height) * scale.y - 2 * radius, 0.0f)};
}

Convex CapsuleCollider::InWorld() const {
  auto& place = GetTransform();
  auto [radius, straight] = At(place.WorldScale());
  Vec3 center = place.ToWorld(_center), reach = place.Up() * (straight / 2);
  return {.Points = {center - reach, center + reach}, .Count = 2, .Radius = radius};
}

std::vector<SolidShape> CapsuleCollider::MakeShapes(Vec3 scale) const {
  std::vector<SolidShape> shapes;
  auto [radius, straight] = At(scale);
  radius = SolidSize(Vec3(radius)).x;
  shapes.push_back({.Shape = std::make_unique<btCapsuleShape>(radius, straight), .Center = _center * scale});
  return shapes;
}

}  // namespace engine
