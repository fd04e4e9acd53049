#pragma once

#include "engine/scene/Transform.h"

namespace ui::bubbles {

// Keeps its object with another one, without turning it.
class SceneConstraint final : public Component {
 public:
  // In the world.
  Vec3 Offset{0, 0, 0};

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override { Follow(); }

  // Without one, nothing moves.
  const Ref<Transform>& Target() const { return _target; }
  void SetTarget(Ref<Transform> target);

 private:
  void Follow();

  Ref<Transform> _target;
};

}  // namespace ui::bubbles
