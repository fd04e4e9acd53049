#pragma once

#include "game/core/entity/BaseFsm.h"
#include "game/town/camera/CameraRig.h"
#include "game/town/camera/ICameraControl.h"

namespace town {

// The town's one camera, and whoever drives it at the moment. At first that is the player.
class CameraEntity final : public BaseFsm, public ICameraControl {
 public:
  struct Ctx {
    Ref<engine::Camera> Camera;
    Ref<CameraConfig> Config;
    Ref<IMultiTouch> MultiTouchInput;
    Ref<town::KeyboardInput> KeyboardInput;
    // Where the camera may look, in the world's x and z.
    Ref<ReadOnlyProperty<Rect>> CameraRect;
    // Without it, the camera draws only the interface.
    Ref<ReadOnlyProperty<bool>> IsMapRendering;
    Ref<ReadOnlyProperty<bool>> IsDistrictEditMode;
  };

  explicit CameraEntity(Ctx ctx);

  const Ref<CameraTransform>& GetCameraTransform() const { return _rig.Transform; }

  void SetNoControl() override { SetState(nullptr); }
  void SetNavigationControl() override;
  void SetTweenControl(TweenControlConfig config) override;
  void SetFollowControl(FollowControlConfig config) override;
  void SetDistance(float distance) override;

 private:
  void FollowMapRendering(const Ctx& ctx);

  NavigationConfig _navigationConfig;
  CameraRig _rig;
};

}  // namespace town
