#pragma once

#include "engine/navigation/NavAgent.h"

namespace town::population {

// Each character draws its own speed and stopping distance from these ranges.
struct CharacterMovementConfig {
  Vec2 SpeedMinMax{1, 2};
  Vec2 StopDistMinMax{1, 1.5f};

  void Fields(engine::Fields& f);
};

// Sends a character's agent to places.
class CharacterMovementLogic {
 public:
  CharacterMovementLogic(Ref<NavAgent> agent, const CharacterMovementConfig& config);

  void SetSpeed(float speed) { _agent->Speed = speed; }
  void ResetSpeed() { SetSpeed(_defaultSpeed); }
  void SetStopDist(float distance) { _agent->StoppingDistance = distance; }
  void ResetStopDistance() { SetStopDist(_defaultStopDist); }

  float CurrentSpeed() const { return glm::length(_agent->Velocity()); }

  void SetTarget(Vec3 target);
  void Stop();
  // Within the stopping distance, in all three dimensions.
  bool IsTargetReached(Vec3 target) const;
  // The same, or it has come as near as it ever will.
  bool IsDoneWith(Vec3 target) const;

  // Goes there first. Targets that are set meanwhile wait until the detour ends, and none is done with.
  void Detour(Vec3 place);
  void EndDetour();

 private:
  void SetLastTarget();

  Ref<NavAgent> _agent;
  float _defaultSpeed, _defaultStopDist;
  std::optional<Vec3> _lastTarget;
  bool _isOnDetour = false;
};

}  // namespace town::population
