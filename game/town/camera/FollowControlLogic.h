#pragma once

#include "game/core/entity/BaseFsm.h"
#include "game/town/camera/CameraRig.h"
#include "game/town/camera/ICameraControl.h"

namespace town {

// The mode in which the camera chases something that moves.
class FollowControlLogic final : public BaseDisposable, public IFsmState {
 public:
  using Config = FollowControlConfig;

  // Throws without a target.
  FollowControlLogic(CameraRig rig, Config config);

  void Start() override;

 private:
  void Update(float seconds);
  // These go a share of the way, and tell whether that has met bounds which end the chase.
  bool ApproachDistance(float share);
  bool ApproachTarget(float share);
  void Complete();

  CameraRig _rig;
  Config _config;
  bool _isOver = false;
};

}  // namespace town
