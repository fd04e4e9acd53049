/*
 * Turns the rectangle along a sine wave of real time, and plays a short shake on demand. While the
 * shake runs it has the angle to itself: the sway pauses and another jump is dropped.
 */
#include "game/legacy/rewards/capsules/RewardCapsuleAnimator.h"

#include "engine/frame/Clock.h"
#include "engine/math/Mix.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"

namespace legacy {

COMPONENT(RewardCapsuleAnimator)

void RewardCapsuleAnimator::Fields(engine::Fields& f) {
  f("Lid", _lid);
  f("Base", _base);
  f("RotateAmp", _rotateAmp);
  f("RotateFreq", _rotateFreq);
  f("OpenAmp", _openAmp);
  f("OpenTime", _openTime);
}

void RewardCapsuleAnimator::OnEnable() { _timeOffset = The<Random>().Float(0, 100); }

void RewardCapsuleAnimator::OnDisable() {
  // Completing the tween brings lid and base back from wherever the punch had moved them. It comes
  // before the angles are cleared, so that the shake can't leave a last angle behind.
  if (_shakeTween) _shakeTween->Complete();
  _angle = 0;
  GetRect().SetLocalAngles({0, 0, 0});
}

void RewardCapsuleAnimator::OnUpdate() {
  if (_shakeTween && _shakeTween->IsActive()) return;
  auto& clock = The<Clock>();
  float aim = _rotateAmp * float(std::sin(_rotateFreq * (clock.RealTime() + _timeOffset)));
  // At 0.05 seconds a frame it goes a tenth of the way to the wave. The limit of 1 keeps a frame
  // of over half a second from overshooting.
  _angle = Mix(_angle, aim, std::min(2 * clock.RealDeltaTime(), 1.0f));
  GetRect().SetLocalAngles({0, 0, _angle});
}

void RewardCapsuleAnimator::Jump() {
  if (_shakeTween && _shakeTween->IsActive()) return;
  _shakeTween = New<Sequence>()
                    ->Insert(0, ShakeRotation(this, 0.5f, {.Strength = Vec3(7), .Vibrato = 5}))
                    ->Insert(0, PunchPosition(_lid, {0, _openAmp, 0}, _openTime, 5))
                    ->Insert(0, PunchPosition(_base, {0, -_openAmp, 0}, _openTime, 5));
}

}  // namespace legacy
