/*
 * Remembers which trigger a character was last switched to, so that repeated switches do nothing
 * and Rebind can restore the state. Walking speed reaches the animator smoothed, through Update.
 */
#include "game/town/population/walkers/CharacterAnimationsLogic.h"

namespace town::population {

void AnimationParams::Fields(engine::Fields& f) {
  f("WalkTrigger", WalkTrigger);
  f("WalkSpeed", WalkSpeed);
  f("IdleTrigger", IdleTrigger);
  f("LookAroundTrigger", LookAroundTrigger);
}

AnimationHashes::AnimationHashes(const AnimationParams& names)
    : WalkTrigger(names.WalkTrigger),
      WalkSpeed(names.WalkSpeed),
      IdleTrigger(names.IdleTrigger),
      LookAroundTrigger(names.LookAroundTrigger) {}

CharacterAnimationsLogic::CharacterAnimationsLogic(Ref<Animator> animator, AnimationHashes hashes,
                                                   float speedMultiplier)
    : _animator(std::move(animator)), _hashes(hashes), _speedMultiplier(speedMultiplier) {
  // Also gives _currentTrigger its first value, which Rebind reads without a check.
  Walk();
}

void CharacterAnimationsLogic::SetPlaying(bool isPlaying) {
  if (_animator) _animator->SetEnabled(isPlaying);
}

void CharacterAnimationsLogic::Rebind() {
  if (!_animator) return;
  _animator->Rebind();
  _animator->SetTrigger(*_currentTrigger);
}

void CharacterAnimationsLogic::Update(float deltaTime, float speed) {
  constexpr float TimeMult = 6;
  // Closes a part of the gap in each frame: at 0.05 seconds 0.3 of it. The clamp keeps frames
  // longer than a sixth of a second from overshooting.
  _lastSpeed += std::clamp(deltaTime * TimeMult, 0.0f, 1.0f) * (speed - _lastSpeed);
  if (_animator) _animator->SetFloat(_hashes.WalkSpeed, _lastSpeed * _speedMultiplier);
}

void CharacterAnimationsLogic::SwitchTrigger(AnimatorHash trigger) {
  auto earlier = std::exchange(_currentTrigger, trigger);
  if (!_animator || earlier == trigger) return;
  // Takes the earlier trigger back in case the animator hasn't used it yet, or both would be set
  // at once.
  if (earlier) _animator->ResetTrigger(*earlier);
  _animator->SetTrigger(trigger);
}

}  // namespace town::population
