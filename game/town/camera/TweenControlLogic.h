#pragma once

#include "engine/tweens/Sequence.h"
#include "game/core/entity/BaseFsm.h"
#include "game/town/camera/CameraRig.h"
#include "game/town/camera/ICameraControl.h"

namespace town {

// The mode in which the camera goes to a target in a given time.
class TweenControlLogic final : public BaseDisposable, public IFsmState {
 public:
  using Config = TweenControlConfig;

  TweenControlLogic(CameraRig rig, Config config) : _rig(std::move(rig)), _config(std::move(config)) {}

  void Start() override;

 private:
  void OnDispose() override;
  template <class T>
  void Move(const Ref<Property<T>>& value, const CameraTween<T>& tween);
  void Complete();

  CameraRig _rig;
  Config _config;
  Ref<Sequence> _sequence;
  bool _isOver = false;
};

}  // namespace town
