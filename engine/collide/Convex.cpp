#include "engine/collide/Convex.h"

#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/CollisionShapes/btSphereShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>
#include <BulletCollision/NarrowPhaseCollision/btSubSimplexConvexCast.h>
#include <BulletCollision/NarrowPhaseCollision/btVoronoiSimplexSolver.h>

#include "engine/collide/Bullet.h"

namespace engine {

namespace {

// Bullet works best near the origin, so everything is seen from a point close by.
btConvexHullShape HullOf(const Convex& solid, Vec3 origin) {
  btConvexHullShape shape;
  for (int i = 0; i < solid.Count; ++i) shape.addPoint(ToBullet(solid.Points[size_t(i)] - origin), false);
  return shape;
}

}  // namespace

Convex Convex::Box(const Mat4& place, Vec3 center, Vec3 size) {
  Convex box{.Count = 8};
  for (int corner = 0; corner < 8; ++corner) {
    Vec3 side(corner & 1 ? 0.5f : -0.5f, corner & 2 ? 0.5f : -0.5f, corner & 4 ? 0.5f : -0.5f);
    box.Points[size_t(corner)] = Vec3(place * Vec4(center + side * size, 1));
  }
  return box;
}

engine::Bounds Convex::Bounds() const {
  engine::Bounds bounds;
  for (int i = 0; i < Count; ++i) bounds.Add(Points[size_t(i)]);
  return {.Min = bounds.Min - Radius, .Max = bounds.Max + Radius};
}

bool Overlap(const Convex& a, const Convex& b) {
  if (a.Count == 0 || b.Count == 0) return false;
  auto shapeA = HullOf(a, a.Points[0]), shapeB = HullOf(b, a.Points[0]);
  btGjkEpaSolver2::sResults results;
  bool isApart = btGjkEpaSolver2::Distance(&shapeA, btTransform::getIdentity(), &shapeB, btTransform::getIdentity(),
                                           {1, 0, 0}, results);
  return !isApart || results.distance <= a.Radius + b.Radius;
}

std::optional<float> DistanceAlong(const Ray& ray, const Convex& solid) {
  Bounds bounds = solid.Bounds();
  if (bounds.IsEmpty()) return {};
  // From just before it to just behind it: the shorter the way, the more exact the answer.
  float reach = glm::length(bounds.Size()), middle = glm::dot(bounds.Center() - ray.Origin, ray.Direction);
  float start = std::max(middle - reach, 0.0f), end = middle + reach;
  if (end <= start) return {};

  Vec3 origin = bounds.Center();
  auto shape = HullOf(solid, origin);
  shape.setMargin(solid.Radius);
  btSphereShape point(0);
  btVoronoiSimplexSolver solver;
  btConvexCast::CastResult result;
  btTransform from(btQuaternion::getIdentity(), ToBullet(ray.At(start) - origin));
  btTransform to(btQuaternion::getIdentity(), ToBullet(ray.At(end) - origin));
  btSubsimplexConvexCast cast(&point, &shape, &solver);
  bool isMet = cast.calcTimeOfImpact(from, to, btTransform::getIdentity(), btTransform::getIdentity(), result);
  float distance = glm::mix(start, end, float(result.m_fraction));
  return isMet && distance > 0 && result.m_fraction > 0 ? std::optional(distance) : std::nullopt;
}

}  // namespace engine
