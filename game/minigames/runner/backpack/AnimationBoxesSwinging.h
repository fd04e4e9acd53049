#pragma once

#include "engine/scene/Transform.h"

namespace minigames::runner {

class BoxPicker;

// Tells how hard to pull at something that is to follow something else, and swings out around it.
struct DampedOscillation {
  float NumberVibrations = 0.093f;
  float PullingForce = 1.07f;
  float DFactor = 0;

  void Fields(engine::Fields& f);
  // Answers by how much to move in a sixtieth of a second. While no time passes, it is as it was.
  float Update(float setpoint, float actual, float timeFrame);

 private:
  float _integral = 0, _lastError = 0, _lastResult = 0;
};

// Bends the tower while the robot moves sideways, and lets it swing out.
class AnimationBoxesSwinging final : public Component {
 public:
  DampedOscillation Oscillation;
  // By how many degrees each box tilts against the one below, for each unit that the tower has to catch up.
  float TiltSpeed = 17;
  Ref<runner::BoxPicker> BoxPicker;
  Ref<Transform> Hero;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  // Straightens the tower, and leaves it alone from then on.
  void StopAnimation();

 private:
  // Chases the robot.
  float _follower = 0;
  bool _isActive = true;
};

}  // namespace minigames::runner
