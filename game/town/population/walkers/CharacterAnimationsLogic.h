#pragma once

#include "engine/animation/Animator.h"

namespace town::population {

// What the animators of characters call their parameters.
struct AnimationParams {
  std::string WalkTrigger = "Walk";
  std::string WalkSpeed = "WalkSpeed";
  std::string IdleTrigger = "Idle";
  std::string LookAroundTrigger = "LookAround";

  void Fields(engine::Fields& f);
};

struct AnimationHashes {
  explicit AnimationHashes(const AnimationParams& names = {});

  AnimatorHash WalkTrigger, WalkSpeed, IdleTrigger, LookAroundTrigger;
};

// Switches a character's animator by its triggers, and tells it how fast the legs are to go. Without an animator it
// does nothing.
class CharacterAnimationsLogic {
 public:
  // It begins with walking, which at no speed is standing.
  CharacterAnimationsLogic(Ref<Animator> animator, AnimationHashes hashes, float speedMultiplier);

  void Walk() { SwitchTrigger(_hashes.WalkTrigger); }
  void Idle() { SwitchTrigger(_hashes.IdleTrigger); }
  void LookAround() { SwitchTrigger(_hashes.LookAroundTrigger); }
  bool CanLookAround() const { return _animator && _animator->HasParameter(_hashes.LookAroundTrigger); }

  void SetPlaying(bool isPlaying);
  // Back to its first state, and from there to what it was switched to.
  void Rebind();
  void Update(float deltaTime, float speed);

 private:
  void SwitchTrigger(AnimatorHash trigger);

  Ref<Animator> _animator;
  AnimationHashes _hashes;
  float _speedMultiplier;
  std::optional<AnimatorHash> _currentTrigger;
  float _lastSpeed = 0;
};

}  // namespace town::population
