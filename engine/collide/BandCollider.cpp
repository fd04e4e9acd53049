/*
 * Makes a wall out of one box for each stretch between two neighbouring points. Pieces computes
 * the boxes anew at each call, and rays, overlaps and physics shapes all work from them, while
 * WorldBounds goes by the points alone. The setters call MarkChanged, as what was made from the
 * old points or size no longer fits.
 */
#include "engine/collide/BandCollider.h"

#include <BulletCollision/CollisionShapes/btBoxShape.h>

#include "engine/collide/Bullet.h"
#include "engine/collide/Convex.h"
#include "engine/data/Fields.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(BandCollider)

void BandCollider::Fields(engine::Fields& f) {
  Collider::Fields(f);
  f("Points", _points);
  f("Thickness", _thickness);
  f("Depth", _depth);
}

void BandCollider::SetPoints(std::vector<Vec2> points) {
  _points = std::move(points);
  MarkChanged();
}

void BandCollider::SetSize(float thickness, float depth) {
  _thickness = thickness;
  _depth = depth;
  MarkChanged();
}

std::vector<BandCollider::Piece> BandCollider::Pieces(Vec3 scale) const {
  std::vector<Piece> pieces;
  for (size_t i = 0; i + 1 < _points.size(); ++i) {
    // At scale 1 and with a thickness of 0.1, a way of 2 gets a box 2.05 long, which reaches 0.025
    // beyond each point.
    Vec2 from = _points[i] * Vec2(scale), way = _points[i + 1] * Vec2(scale) - from;
    // Each reaches a little into the next, which closes the corners.
    Vec3 size(glm::length(way) + _thickness * scale.y / 2, _thickness * scale.y, _depth * scale.z);
    pieces.push_back({.Center = Vec3(from + way / 2.0f, 0),
                      .Rotation = glm::angleAxis(std::atan2(way.y, way.x), Vec3(0, 0, 1)),
                      .Size = size});
  }
  return pieces;
}

void BandCollider::VisitPieces(const std::function<void(const Convex&)>& visitor) const {
  for (auto& piece : Pieces(Vec3(1))) {
    // The pieces are built at scale 1, since LocalToWorld brings in the object's scale.
    Mat4 place = GetTransform().LocalToWorld() * glm::translate(Mat4(1), piece.Center) * glm::mat4_cast(piece.Rotation);
    visitor(Convex::Box(place, Vec3(0), piece.Size));
  }
}

Bounds BandCollider::WorldBounds() const {
  Vec3 reach = Vec3(_thickness, _thickness, _depth) / 2.0f;
  Bounds bounds;
  for (Vec2 point : _points) bounds.Add({.Min = Vec3(point, 0) - reach, .Max = Vec3(point, 0) + reach});
  if (bounds.IsEmpty()) return {.Min = GetTransform().Position(), .Max = GetTransform().Position()};
  return bounds.Transformed(GetTransform().LocalToWorld());
}

std::optional<float> BandCollider::DistanceAlong(const Ray& ray) const {
  std::optional<float> nearest;
  VisitPieces([&](const Convex& piece) {
    // The namespace is needed, as the method of the same name hides the function.
    auto distance = engine::DistanceAlong(ray, piece);
    if (distance && (!nearest || *distance < *nearest)) nearest = distance;
  });
  return nearest;
}

bool BandCollider::Overlaps(const Convex& solid) const {
  Bounds around = solid.Bounds();
  bool isTouched = false;
  VisitPieces([&](const Convex& piece) {
    // Once one piece is touched, the rest are visited but no longer tested.
    isTouched = isTouched || (piece.Bounds().Intersects(around) && Overlap(solid, piece));
  });
  return isTouched;
}

std::vector<SolidShape> BandCollider::MakeShapes(Vec3 scale) const {
  std::vector<SolidShape> shapes;
  for (auto& [center, rotation, size] : Pieces(scale)) {
    // Bullet wants half the size. The scale is already in it, as the shape's place has only a
    // centre and a rotation.
    auto box = std::make_unique<btBoxShape>(ToBullet(SolidSize(size) / 2.0f));
    shapes.push_back({.Shape = std::move(box), .Center = center, .Rotation = rotation});
  }
  return shapes;
}

}  // namespace engine
