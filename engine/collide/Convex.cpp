/*
 * Builds and measures solids given as points with a radius, and has Bullet answer whether two
 * overlap and where a ray meets one. Both questions copy the points into a Hull on the stack,
 * shifted to a nearby origin, and account for the radius separately.
 */
#include "engine/collide/Convex.h"

#include <BulletCollision/CollisionShapes/btConvexPointCloudShape.h>
#include <BulletCollision/CollisionShapes/btSphereShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>
#include <BulletCollision/NarrowPhaseCollision/btSubSimplexConvexCast.h>
#include <BulletCollision/NarrowPhaseCollision/btVoronoiSimplexSolver.h>

#include "engine/collide/Bullet.h"

namespace engine {

namespace {

// Bullet works best near the origin, so everything is seen from a point close by. The points are kept here, as this is
// asked too often to take memory for them.
struct Hull {
  // The shape only keeps the pointer, and the last argument stops it from reading the points now,
  // so they can be filled in afterwards. A copied Hull would point into the other's array.
  Hull(const Convex& solid, Vec3 origin) : Shape(Points.data(), solid.Count, {1, 1, 1}, false) {
    for (size_t i = 0; i < size_t(solid.Count); ++i) Points[i] = ToBullet(solid.Points[i] - origin);
  }
  Hull(const Hull&) = delete;

  std::array<btVector3, Convex::MostPoints> Points;
  btConvexPointCloudShape Shape;
};

}  // namespace

Convex Convex::Box(const Mat4& place, Vec3 center, Vec3 size) {
  Convex box{.Count = 8};
  for (int corner = 0; corner < 8; ++corner) {
    // The three bits pick the side along x, y and z: corner 5 is 1 + 4, so (0.5, -0.5, 0.5).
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
  Hull hullA(a, a.Points[0]), hullB(b, a.Points[0]);
  btGjkEpaSolver2::sResults results;
  bool isApart = btGjkEpaSolver2::Distance(&hullA.Shape, btTransform::getIdentity(), &hullB.Shape,
                                           btTransform::getIdentity(), {1, 0, 0}, results);
  // Bullet measures between the bare points here, so the radii are added by hand. A ball of radius
  // 0.5 whose middle is 0.4 from a box touches it.
  return !isApart || results.distance <= a.Radius + b.Radius;
}

std::optional<float> DistanceAlong(const Ray& ray, const Convex& solid) {
  Bounds bounds = solid.Bounds();
  if (bounds.IsEmpty()) return {};
  // From just before it to just behind it: the shorter the way, the more exact the answer.
  float reach = glm::length(bounds.Size()), middle = glm::dot(bounds.Center() - ray.Origin, ray.Direction);
  // For a solid 2 wide each way, met from 100 away, the diagonal is 3.46, so the cast runs from
  // 96.54 to 103.46. It never starts behind the ray's origin, and a solid wholly behind leaves no
  // way to go. The direction has to have length 1.
  float start = std::max(middle - reach, 0.0f), end = middle + reach;
  if (end <= start) return {};

  Vec3 origin = bounds.Center();
  Hull hull(solid, origin);
  // Rounds the hull by its radius. It is needed for radius 0 too, as Bullet gives shapes a margin
  // of their own.
  hull.Shape.setMargin(solid.Radius);
  btSphereShape point(0);
  btVoronoiSimplexSolver solver;
  btConvexCast::CastResult result;
  btTransform from(btQuaternion::getIdentity(), ToBullet(ray.At(start) - origin));
  btTransform to(btQuaternion::getIdentity(), ToBullet(ray.At(end) - origin));
  btSubsimplexConvexCast cast(&point, &hull.Shape, &solver);
  bool isMet = cast.calcTimeOfImpact(from, to, btTransform::getIdentity(), btTransform::getIdentity(), result);
  float distance = glm::mix(start, end, float(result.m_fraction));
  // A fraction of 0 means that the cast already began in the solid, which doesn't count as met.
  return isMet && distance > 0 && result.m_fraction > 0 ? std::optional(distance) : std::nullopt;
}

}  // namespace engine
