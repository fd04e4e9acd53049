#pragma once

#include "game/ui/zorvik/common/UIElement.h"

namespace engine {
class Camera;
class Canvas;
}  // namespace engine

namespace ui::zorvik {

// Keeps its object over a point of the town, such as a hint over a building. The object is anchored to the middle of
// its canvas.
class UISceneConstraint final : public UIElement {
 public:
  // From the point, in the world.
  Vec3 SelfPosition{0, 0, 0};

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;

  // The point counts while there is no object to follow.
  void SetTarget(Vec3 targetPos);
  void SetTarget(Ref<Transform> target) { _target = std::move(target); }

  // The place on the canvas that is over the target.
  Vec2 GetTargetPosition();

 private:
  const Ref<Camera>& MainCamera();
  const Ref<Canvas>& ParentCanvas();

  Ref<Transform> _target;
  Vec3 _targetPos{0, 0, 0};
  Ref<Camera> _mainCamera;
  Ref<Canvas> _canvas;
};

}  // namespace ui::zorvik
