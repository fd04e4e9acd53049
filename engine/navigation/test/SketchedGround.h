#pragma once

#include "engine/navigation/NavMeshSurface.h"

namespace engine {

// Ground to walk on, drawn as text. Each character is a square of 1 by 1: the first line lies at z = 0, the first
// column at x = 0. '#' is plain ground, '=' a crossing, all else nothing.
struct SketchedGround {
  using Sketch = std::vector<std::string>;

  // Its squares, not baked yet.
  explicit SketchedGround(const Sketch& sketch);

  void Redraw(const Sketch& sketch);
  // Of its squares and all that was added below `Extras`.
  int Bake();
  bool HasSquareAt(Vec3 point) const;

  Ref<NavMeshSurface> Surface;
  Ref<SceneObject> Extras;
  std::vector<Ref<SceneObject>> Squares;
};

// A level rectangle with the mesh "Quad", in the scene.
Ref<SceneObject> MakeFloor(Vec3 middle, Vec2 size);

}  // namespace engine
