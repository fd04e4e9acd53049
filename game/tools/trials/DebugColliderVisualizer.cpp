#include "game/tools/trials/DebugColliderVisualizer.h"

#include "engine/collide/BoxCollider.h"
#include "engine/draw/LineRenderer.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace tools {

COMPONENT(DebugColliderVisualizer)

void DebugColliderVisualizer::Fields(engine::Fields& f) {
  f("Color", _color);
  f("Show", _show);
}

void DebugColliderVisualizer::OnStart() {
  _collider = Owner().GetComponent<BoxCollider>();
  if (!_collider) return SetEnabled(false);
  _edges = Owner().AddComponent<LineRenderer>();
  _edges->InWorldSpace = false;
}

void DebugColliderVisualizer::OnUpdate() {
  _edges->SetEnabled(_show && _collider->IsEnabled());
  _edges->SetColors(_color, _color);
  // All edges in one line, some of them twice. The corners are told by which of the three sides they are on.
  constexpr std::array<int, 16> Corners{0, 1, 3, 2, 0, 4, 5, 1, 5, 7, 3, 7, 6, 2, 6, 4};
  _edges->Points.clear();
  for (int corner : Corners) {
    Vec3 side(corner & 1 ? 0.5f : -0.5f, corner & 2 ? 0.5f : -0.5f, corner & 4 ? 0.5f : -0.5f);
    _edges->Points.push_back(_collider->Center() + side * _collider->Size());
  }
}

void DebugColliderVisualizer::OnDisable() {
  if (_edges) _edges->SetEnabled(false);
}

}  // namespace tools
