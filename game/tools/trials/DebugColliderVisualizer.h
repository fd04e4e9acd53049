#pragma once

#include "engine/math/Color.h"
#include "engine/scene/Component.h"

namespace engine {
class BoxCollider;
class LineRenderer;
}  // namespace engine

namespace tools {

// Draws the edges of its object's box collider.
class DebugColliderVisualizer final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;
  void OnDisable() override;

 private:
  Color _color{0, 1, 0, 1};
  bool _show = true;
  Ref<BoxCollider> _collider;
  Ref<LineRenderer> _edges;
};

}  // namespace tools
