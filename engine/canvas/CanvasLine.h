#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

// A line with round ends and corners, as a finger draws it. What is see-through of it adds up where it crosses itself.
class CanvasLine final : public Graphic {
 public:
  void Fields(engine::Fields& f) override;
  void OnPopulateMesh(Geometry& mesh) override;

  // Seen from the pivot. One alone is a dot.
  const std::vector<Vec2>& Points() const { return _points; }
  void SetPoints(std::vector<Vec2> points) { Change(_points, std::move(points)); }
  void SetThickness(float thickness) { Change(_thickness, thickness); }

 protected:
  Ref<Material> UsualMaterial() const override;

 private:
  std::vector<Vec2> _points;
  float _thickness = 4;
};

}  // namespace engine
