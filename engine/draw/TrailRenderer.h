#pragma once

#include "engine/draw/Renderer.h"
#include "engine/math/Gradient.h"

namespace engine {

// The way that its object has come lately, as a line that fades behind it.
class TrailRenderer final : public Renderer {
 public:
  TrailRenderer();

  // How many seconds a place stays, and how far the next one is.
  float Duration = 0.5f;
  float Step = 0.1f;
  float StartWidth = 0.1f;
  float EndWidth = 0;
  // From the object backwards.
  Gradient Colors;

  void SetColors(Color start, Color end) { Colors.Keys = {{0, start}, {1, end}}; }
  // Forgets the way, for an object that is used again elsewhere.
  void Clear() { _places.clear(); }

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnLateUpdate() override;
  Bounds LocalBounds() const override;

 private:
  struct Place {
    Vec3 Point;
    double Time;
  };

  void AddTo(RenderQueue& queue) override;

  std::deque<Place> _places;  // the latest comes first
  std::vector<Vec3> _points;
  Geometry _shape;
};

}  // namespace engine
