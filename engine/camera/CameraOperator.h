#pragma once

#include "engine/camera/CameraShot.h"
#include "engine/draw/Camera.h"

namespace engine {

// Takes the camera on its object or below it from shot to shot, and carries out the one with the highest priority; of
// equals, the latest. To shake the camera, give it an object of its own below this one, and shake that.
class CameraOperator final : public Component {
 public:
  // How long the way to another shot takes.
  float BlendTime = 1;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;

  // The one that is carried out, or nothing.
  const Ref<CameraShot>& Live() const { return _live; }
  // Goes on as if it had always been where it wants to be.
  void Cut() {
    _isCutting = true;
    _blendLeft = 0;
  }

 private:
  struct Place {
    Vec3 Position;
    Quat Rotation;
  };

  Place Carry(const CameraShot& shot, Place from, float seconds) const;
  Quat Aim(const CameraShot& shot, Place from, float seconds) const;

  Ref<CameraShot> _live;
  Ref<Camera> _camera;
  // Where the live shot has it, which is where the camera is once the way there is over.
  Place _place{};
  Place _blendStart{};
  float _blendLeft = 0;
  bool _isCutting = true;
};

}  // namespace engine
