#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Camera;
class ParticleRenderer;
}  // namespace engine

namespace legacy {

// Lets snow fall before the map's camera, below which it stands. The flakes stay where they are over the town while the
// player moves the map, others drift in from beside the picture, and a long way stirs up some more.
class SnowMotion final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnLateUpdate() override;

 private:
  void Place(ParticleRenderer& flakes, float depth) const;
  void OnZoomUpdated();
  void OnDragEnded();
  static void Stir(ParticleRenderer& flakes, int count);

  // Large ones near the camera, and small ones farther away.
  Ref<ParticleRenderer> _blurredSnow, _smallSnow;
  // So much of the way back to the middle of the picture is left after a second.
  float _drag = 0.35f;
  // How far the camera has to go, and how many more flakes that brings.
  float _thresholdDistance = 30;
  int _additionalBlurredParticlesCount = 120, _additionalSmallParticlesCount = 350;

  bool _isBeginning = false;
  Ref<Camera> _camera;
  Vec3 _previousPosition{0, 0, 0};
  // From where its way is measured, and for how many seconds it has been.
  Vec3 _dragStart{0, 0, 0};
  float _timer = 0;
  // How far they are behind the camera.
  Vec3 _behind{0, 0, 0};
};

}  // namespace legacy
