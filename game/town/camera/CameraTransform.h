#pragma once

#include "engine/draw/Camera.h"
#include "game/town/camera/CameraBounds.h"

namespace town {

// The camera, which never turns, as the point that it looks at and its distance from there.
class CameraTransform final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<engine::Camera> Camera;
    Ref<CameraPresetLogic> ConfigPresets;
  };

  explicit CameraTransform(Ctx ctx);

  const Ref<Property<Vec3>>& Position() const { return _position; }
  const Ref<Property<float>>& Distance() const { return _distance; }
  // The distance from 0 to 1, over all that the preset allows.
  Ref<ReadOnlyProperty<float>> NormDistance() const { return _normDistance; }

  // Reads both from where the camera stands.
  void SetFromCamera();
  // Places the camera by both.
  void Update();

 private:
  // Fits the clipping planes and the haze to the ground that is in the picture.
  void UpdateClipping();

  Ctx _ctx;
  Ref<Property<Vec3>> _position = AddTo(this, New<Property<Vec3>>(Vec3(0)));
  Ref<Property<float>> _distance = AddTo(this, New<Property<float>>(0.0f));
  Ref<Property<float>> _normDistance = AddTo(this, New<Property<float>>(0.0f));
  float _fittedDistance = 0;
};

}  // namespace town
