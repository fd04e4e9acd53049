#pragma once

#include "engine/draw/Renderer.h"
#include "engine/math/Gradient.h"

namespace engine {

// A line through points that always shows its full width.
class LineRenderer final : public Renderer {
 public:
  LineRenderer();

  std::vector<Vec3> Points;
  // Whether the points are places in the world rather than seen from the object.
  bool InWorldSpace = true;
  float StartWidth = 0.1f;
  float EndWidth = 0.1f;
  Gradient Colors;

  // Replaces the colours by those of the two ends.
  void SetColors(Color start, Color end) { Colors.Keys = {{0, start}, {1, end}}; }

  void Fields(engine::Fields& f) override;
  Bounds LocalBounds() const override;

 private:
  void AddTo(RenderQueue& queue) override;

  Geometry _shape;
  std::vector<Vec3> _worldPoints;
};

}  // namespace engine
