/*
 * Draws a line as a strip that is built anew each time it is queued, since its shape depends on
 * the queue's axes as well as on the points.
 */
#include "engine/draw/LineRenderer.h"

#include "engine/draw/StandardMaterials.h"
#include "engine/draw/Strip.h"
#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(LineRenderer)

LineRenderer::LineRenderer() : Renderer(The<StandardMaterials>().Image) {}

void LineRenderer::Fields(engine::Fields& f) {
  Renderer::Fields(f);
  f("Points", Points);
  f("InWorldSpace", InWorldSpace);
  f("StartWidth", StartWidth);
  f("EndWidth", EndWidth);
  f("Colors", Colors);
}

Bounds LineRenderer::LocalBounds() const {
  Bounds bounds;
  // Bounds are in the object's own space, so points in the world are brought back into it.
  for (auto& point : Points) bounds.Add(InWorldSpace ? GetTransform().ToLocal(point) : point);
  return bounds;
}

void LineRenderer::AddTo(RenderQueue& queue) {
  static const Mat4 InWorld(1);
  _worldPoints = Points;
  // The strip is built from places in the world and then drawn with the identity matrix, so the
  // object's scale moves the points but doesn't change the width.
  if (!InWorldSpace) {
    for (auto& point : _worldPoints) point = GetTransform().ToWorld(point);
  }
  _shape.Clear();
  Strip{_worldPoints, StartWidth, EndWidth, Colors}.AddTo(_shape, -queue.Axes()[2]);
  queue.Add(Order(queue), MakeItem(_shape, InWorld));
}

}  // namespace engine
