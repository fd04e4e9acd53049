#pragma once

#include "engine/camera/CameraShot.h"

namespace minigames::runner {

class BoxPicker;

// What the camera follows: it goes half as far to the side as the robot, so that the road stays in the picture. With
// each box the camera rises and falls back a little, to see over the tower.
class FollowerHeroMovement final : public Component {
 public:
  Ref<Transform> Hero;
  Ref<runner::BoxPicker> BoxPicker;
  Ref<CameraShot> Shot;
  float HorizontalClamp = 0.4f;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  void UpdateUpPosition();

  int _currentBox = 0;
  Vec3 _followOffset{0, 0, 0};
  float _speedUp = 0;
};

}  // namespace minigames::runner
