#include "engine/collide/SphereCollider.h"

#include "engine/collide/Convex.h"
#include "engine/data/Fields.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(SphereCollider)

void SphereCollider::Fields(engine::Fields& f) {
  Collider::Fields(f);
  f("Center", _center);
  f("Radius", _radius);
}

void SphereCollider::SetCenter(Vec3 center) {
  _center = center;
  MarkChanged();
}

void SphereCollider::SetRadius(float radius) {
  _radius = radius;
  MarkChanged();
}

Vec3 SphereCollider::WorldCenter() const { return GetTransform().ToWorld(_center); }

float SphereCollider::WorldRadius() const {
  Vec3 scale = glm::abs(GetTransform().WorldScale());
  return std::abs(_radius) * std::max({scale.x, scale.y, scale.z});
}

Bounds SphereCollider::WorldBounds() const {
  Vec3 center = WorldCenter(), reach(WorldRadius());
  return {.Min = center - reach, .Max = center + reach};
}

std::optional<float> SphereCollider::DistanceAlong(const Ray& ray) const {
  float radius = WorldRadius();
  Vec3 toCenter = WorldCenter() - ray.Origin;
  float closest = glm::dot(toCenter, ray.Direction);
  Vec3 aside = toCenter - ray.Direction * closest;
  float inside = radius * radius - glm::dot(aside, aside);
  if (inside < 0 || radius == 0) return {};
  float enter = closest - std::sqrt(inside);
  return enter > 0 ? std::optional(enter) : std::nullopt;
}

bool SphereCollider::Overlaps(const Convex& solid) const {
  return Overlap(solid, {.Points = {WorldCenter()}, .Count = 1, .Radius = WorldRadius()});
}

}  // namespace engine
