/*
 * Remembers where its object has been and draws a strip through those places. Each late update
 * drops places older than `Duration` and adds one after a move of at least `Step`; drawing builds
 * the strip anew from them. Places are kept in world coordinates, so they stay behind when the
 * object moves.
 */
#include "engine/draw/TrailRenderer.h"

#include "engine/draw/StandardMaterials.h"
#include "engine/draw/Strip.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(TrailRenderer)

TrailRenderer::TrailRenderer() : Renderer(The<StandardMaterials>().Image) {}

void TrailRenderer::Fields(engine::Fields& f) {
  Renderer::Fields(f);
  f("Duration", Duration);
  f("Step", Step);
  f("StartWidth", StartWidth);
  f("EndWidth", EndWidth);
  f("Colors", Colors);
}

void TrailRenderer::OnEnable() {
  Renderer::OnEnable();
  // Places from before it was disabled would otherwise be joined to the new position by a line.
  Clear();
}

void TrailRenderer::OnLateUpdate() {
  double now = The<Clock>().Time();
  Vec3 point = GetTransform().Position();
  while (!_places.empty() && _places.back().Time < now - Duration) _places.pop_back();
  // With a `Step` of 0.1 and moves of 0.04 a frame, every third frame adds a place.
  if (_places.empty() || glm::distance(_places.front().Point, point) >= Step) _places.push_front({point, now});
}

Bounds TrailRenderer::LocalBounds() const {
  Bounds bounds;
  // The bounds are wanted in the object's own space, so they shift as it moves.
  for (auto& place : _places) bounds.Add(GetTransform().ToLocal(place.Point));
  return bounds;
}

void TrailRenderer::AddTo(RenderQueue& queue) {
  static const Mat4 InWorld(1);
  // The line starts at the object itself, which may have moved up to a `Step` beyond the latest
  // place.
  _points.assign(1, GetTransform().Position());
  for (auto& place : _places) _points.push_back(place.Point);
  _shape.Clear();
  Strip{_points, StartWidth, EndWidth, Colors}.AddTo(_shape, -queue.Axes()[2]);
  // The points are in the world already; the object's own matrix would move them twice.
  queue.Add(Order(queue), MakeItem(_shape, InWorld));
}

}  // namespace engine
