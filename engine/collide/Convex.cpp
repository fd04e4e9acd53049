#include "engine/collide/Convex.h"

#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>

namespace engine {

Convex Convex::Box(const Mat4& place, Vec3 center, Vec3 size) {
  Convex box{.Count = 8};
  for (int corner = 0; corner < 8; ++corner) {
    Vec3 side(corner & 1 ? 0.5f : -0.5f, corner & 2 ? 0.5f : -0.5f, corner & 4 ? 0.5f : -0.5f);
    box.Points[size_t(corner)] = Vec3(place * Vec4(center + side * size, 1));
  }
  return box;
}

bool Overlap(const Convex& a, const Convex& b) {
  // Bullet works best near the origin, so everything is seen from one of the points.
  auto hull = [origin = a.Points[0]](const Convex& solid) {
    btConvexHullShape shape;
    for (int i = 0; i < solid.Count; ++i) {
      Vec3 point = solid.Points[size_t(i)] - origin;
      shape.addPoint({point.x, point.y, point.z}, false);
    }
    return shape;
  };
  auto shapeA = hull(a), shapeB = hull(b);
  btGjkEpaSolver2::sResults results;
  bool isApart = btGjkEpaSolver2::Distance(&shapeA, btTransform::getIdentity(), &shapeB, btTransform::getIdentity(),
                                           {1, 0, 0}, results);
  return !isApart || results.distance <= a.Radius + b.Radius;
}

}  // namespace engine
