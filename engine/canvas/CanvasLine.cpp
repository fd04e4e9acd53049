/*
 * Builds a line's mesh from one rounded quad per piece, whose round ends overlap at the shared
 * points, so that bends close without joints of their own.
 */
#include "engine/canvas/CanvasLine.h"

#include "engine/draw/RoundedRect.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Register.h"

namespace engine {

COMPONENT(CanvasLine)

void CanvasLine::Fields(engine::Fields& f) {
  Graphic::Fields(f);
  f("Points", _points);
  f("Thickness", _thickness);
}

Ref<Material> CanvasLine::UsualMaterial() const { return The<StandardMaterials>().Shape; }

void CanvasLine::OnPopulateMesh(Geometry& mesh) {
  if (Alpha() <= 0 || _thickness <= 0) return;
  for (size_t i = 0; i < _points.size(); ++i) {
    // The first point is paired with itself, which gives a piece of no length: a dot when it
    // stands alone, and otherwise skipped like a repeated point.
    Vec2 from = _points[i > 0 ? i - 1 : 0], way = _points[i] - from;
    float length = glm::length(way);
    if (length == 0 && _points.size() > 1) continue;
    // Each piece is a pill from one point to the next.
    Vec2 along = length > 0 ? way / length : Vec2(1, 0), across(-along.y, along.x);
    // Half the thickness sticks out at each end: from (-20, 20) to (0, -20) at thickness 8, the
    // pill is 52.7 x 8.
    Vec2 size(length + _thickness, _thickness);
    auto corners =
        RoundedRect{.Area = {size / -2.0f, size}, .CornerRadius = _thickness / 2, .Tint = ToBytes(GetColor())}
            .Corners();
    for (auto& corner : corners) {
      corner.Position = Vec3(from + way / 2.0f + along * corner.Position.x + across * corner.Position.y, 0);
    }
    mesh.AddQuad(corners[0], corners[1], corners[2], corners[3]);
  }
}

}  // namespace engine
