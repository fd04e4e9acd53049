/*
 * Answers for a ball given by a centre and a radius in the object's space. World solid, ray test
 * and physics shape all start from `RadiusAt`, so they treat uneven and mirrored scales alike.
 */
#include "engine/collide/SphereCollider.h"

#include <BulletCollision/CollisionShapes/btSphereShape.h>

#include "engine/collide/Bullet.h"
#include "engine/data/Fields.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(SphereCollider)

void SphereCollider::Fields(engine::Fields& f) {
  Collider::Fields(f);
  f("Center", _center);
  f("Radius", _radius);
}

void SphereCollider::SetRadius(float radius) {
  _radius = radius;
  MarkChanged();
}

// A radius of 0.5 at scale (1, -3, 2) gives 1.5.
float SphereCollider::RadiusAt(Vec3 scale) const {
  scale = glm::abs(scale);
  return std::abs(_radius) * std::max({scale.x, scale.y, scale.z});
}

Convex SphereCollider::InWorld() const {
  auto& place = GetTransform();
  return {.Points = {place.ToWorld(_center)}, .Count = 1, .Radius = RadiusAt(place.WorldScale())};
}

std::vector<SolidShape> SphereCollider::MakeShapes(Vec3 scale) const {
  std::vector<SolidShape> shapes;
  float radius = SolidSize(Vec3(RadiusAt(scale))).x;
  shapes.push_back({.Shape = std::make_unique<btSphereShape>(radius), .Center = _center * scale});
  return shapes;
}

// Needs a direction of length 1. With the centre 5 along the ray and 3 aside, a radius of 5 leaves
// 25 - 9 = 16, so the ray enters at 5 - 4 = 1. From inside the ball the entry lies behind the
// origin, which counts as no hit.
std::optional<float> SphereCollider::DistanceAlong(const Ray& ray) const {
  auto& place = GetTransform();
  float radius = RadiusAt(place.WorldScale());
  Vec3 toCenter = place.ToWorld(_center) - ray.Origin;
  float closest = glm::dot(toCenter, ray.Direction);
  Vec3 aside = toCenter - ray.Direction * closest;
  float inside = radius * radius - glm::dot(aside, aside);
  if (inside < 0 || radius == 0) return {};
  float enter = closest - std::sqrt(inside);
  return enter > 0 ? std::optional(enter) : std::nullopt;
}

}  // namespace engine
