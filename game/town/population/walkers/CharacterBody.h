#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/population/walkers/CharacterAnimationsLogic.h"
#include "game/town/population/walkers/CharacterLookAtLogic.h"
#include "game/town/population/walkers/CharacterMovementLogic.h"

namespace town::population {

// What a behaviour moves, in the town as on the region map. It takes its place on the navigation mesh when it is made,
// and leaves it when it is disposed.
class CharacterBody final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<engine::NavAgent> NavAgent;
    // May be missing.
    Ref<engine::Animator> Animator;
    CharacterMovementConfig MovementConfig;
    AnimationHashes Hashes;
    AnimatorCulling Culling = AnimatorCulling::AlwaysAnimate;
    float SpeedMultiplier = 1;
  };

  explicit CharacterBody(const Ctx& ctx);

  CharacterMovementLogic Movement;
  CharacterLookAtLogic LookAt;
  CharacterAnimationsLogic Animations;

  Vec3 Position() const;
  // A body that doesn't run is frozen as it is.
  void SetRunning(bool isRunning);
  void Update(float deltaTime);

 private:
  void OnDispose() override;

  Ref<NavAgent> _agent;
};

}  // namespace town::population
