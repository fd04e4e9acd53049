#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Camera;
class Canvas;
}  // namespace engine

namespace ui::quor {

// Keeps its object over a point of the town: a bubble above a building, the panel of what is being moved. The object is
// anchored to the middle of its canvas.
class UiSceneConstraint final : public UiComponent {
 public:
  // From the point, in the world.
  Vec3 Offset{0, 0, 0};
  // Whether the object gets smaller the farther the point is from the camera: it has the size `Scale` at this distance.
  bool SceneScale = false;
  float Scale = 1;
  float CameraDistanceBase = 100;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;

  // The main camera, when no other was set.
  const Ref<engine::Camera>& Camera();
  void SetCamera(Ref<engine::Camera> camera) { _camera = std::move(camera); }

  // Without one, nothing moves.
  const Ref<engine::Canvas>& Canvas() const { return _canvas; }
  void SetCanvas(Ref<engine::Canvas> canvas) { _canvas = std::move(canvas); }

  // The thing that it follows. Where it was last is remembered when it is gone.
  const Ref<Transform>& Target() const { return _target; }
  void SetTarget(Ref<Transform> target);

  Vec3 Position();
  // Lets go of the target.
  void SetPosition(Vec3 position);

  // What the object would have over a point of the world.
  Vec2 GetAnchoredPosition(Vec3 worldPosition);
  float GetScale(Vec3 worldPosition);

 private:
  Ref<Transform> _target;
  Ref<engine::Camera> _camera;
  Ref<engine::Canvas> _canvas;
  Vec3 _targetPosition{0, 0, 0};
};

}  // namespace ui::quor
