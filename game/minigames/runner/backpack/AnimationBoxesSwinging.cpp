/*
 * Lets an unseen follower chase the robot's sideways position, and tilts the boxes by how hard it
 * is pulled. Each frame the oscillation turns the distance between both into a pull, which moves
 * the follower and sets one roll for all boxes. As each box hangs on the one below, equal rolls
 * add up to a bend.
 */
#include "game/minigames/runner/backpack/AnimationBoxesSwinging.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/backpack/MovementBox.h"

namespace minigames::runner {

COMPONENT(AnimationBoxesSwinging)

void DampedOscillation::Fields(engine::Fields& f) {
  f("NumberVibrations", NumberVibrations);
  f("PullingForce", PullingForce);
  f("DFactor", DFactor);
}

float DampedOscillation::Update(float setpoint, float actual, float timeFrame) {
  if (timeFrame <= 0) return _lastResult;
  float error = setpoint - actual;
  _integral += error * timeFrame;
  float derivative = (error - std::exchange(_lastError, error)) / timeFrame;
  // With the default factors, a first error of 1 over a sixtieth of a second gives 0.093 + 1.07 /
  // 60, about 0.111. At full size and default speed that tilts each box by about 1.9 degrees.
  _lastResult = NumberVibrations * error + PullingForce * _integral + DFactor * derivative;
  return _lastResult;
}

void AnimationBoxesSwinging::Fields(engine::Fields& f) {
  f("Oscillation", Oscillation);
  f("TiltSpeed", TiltSpeed);
  f("BoxPicker", BoxPicker);
  f("Hero", Hero);
}

void AnimationBoxesSwinging::OnUpdate() {
  float seconds = The<Clock>().DeltaTime();
  if (!_isActive || seconds <= 0) return;
  float pull = Oscillation.Update(Hero->LocalPosition().x, _follower, seconds);
  _follower += pull * seconds * 60;
  // Smaller boxes tilt less, or a high tower would curl up.
  float tilt = pull * TiltSpeed * GetTransform().LocalScale().x;
  Quat roll = glm::angleAxis(glm::radians(tilt), Vec3(0, 0, 1));
  for (auto& box : BoxPicker->List()) box->GetTransform().SetLocalRotation(roll);
}

void AnimationBoxesSwinging::StopAnimation() {
  constexpr float Duration = 0.3f;
  // This comes first in effect: OnUpdate would otherwise overwrite the turning back in each frame.
  _isActive = false;
  for (auto& box : BoxPicker->List()) RotateLocalTo(box, {0, 0, 0}, Duration);
}

}  // namespace minigames::runner
