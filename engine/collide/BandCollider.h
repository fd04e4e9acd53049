#pragma once

#include "engine/collide/Collider.h"

namespace engine {

// A wall that follows a line, such as one that a finger has drawn. The line lies in the object's plane of x and y, the
// wall reaches as far into both directions of z.
class BandCollider final : public Collider {
 public:
  void Fields(engine::Fields& f) override;

  void SetPoints(std::vector<Vec2> points);
  // How thick it is across the line, and how long along z.
  void SetSize(float thickness, float depth);

  Bounds WorldBounds() const override;
  std::optional<float> DistanceAlong(const Ray& ray) const override;
  bool Overlaps(const Convex& solid) const override;
  std::vector<SolidShape> MakeShapes(Vec3 scale) const override;

 private:
  // The box between two neighbouring points: where it is in the object, and its size.
  struct Piece {
    Vec3 Center;
    Quat Rotation;
    Vec3 Size;
  };
  std::vector<Piece> Pieces(Vec3 scale) const;
  void VisitPieces(const std::function<void(const Convex&)>& visitor) const;

  std::vector<Vec2> _points;
  float _thickness = 0.1f;
  float _depth = 1;
};

}  // namespace engine
