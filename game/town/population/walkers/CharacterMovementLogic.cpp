/*
 * Keeps the last target apart from the agent's destination, so that a detour can borrow the agent
 * and give it back. SetTarget and Stop both go through SetLastTarget, which leaves the agent alone
 * during a detour; EndDetour then sends it to whatever target was set last.
 */
#include "game/town/population/walkers/CharacterMovementLogic.h"

#include "engine/random/Random.h"
#include "engine/scene/Transform.h"

namespace town::population {

void CharacterMovementConfig::Fields(engine::Fields& f) {
  f("SpeedMinMax", SpeedMinMax);
  f("StopDistMinMax", StopDistMinMax);
}

// Speed and stopping distance are drawn once, so a reset brings back the same values.
CharacterMovementLogic::CharacterMovementLogic(Ref<NavAgent> agent, const CharacterMovementConfig& config)
    : _agent(std::move(agent)),
      _defaultSpeed(The<Random>().Float(config.SpeedMinMax.x, config.SpeedMinMax.y)),
      _defaultStopDist(The<Random>().Float(config.StopDistMinMax.x, config.StopDistMinMax.y)) {
  ResetSpeed();
  ResetStopDistance();
}

void CharacterMovementLogic::SetTarget(Vec3 target) {
  _lastTarget = target;
  SetLastTarget();
}

void CharacterMovementLogic::Stop() {
  _lastTarget.reset();
  SetLastTarget();
}

void CharacterMovementLogic::SetLastTarget() {
  // Without a target the destination is the place where the character stands, which is how Stop
  // works.
  if (!_isOnDetour) _agent->SetDestination(_lastTarget.value_or(_agent->GetTransform().Position()));
}

bool CharacterMovementLogic::IsTargetReached(Vec3 target) const {
  return glm::distance(_agent->GetTransform().Position(), target) <= _agent->StoppingDistance;
}

bool CharacterMovementLogic::IsDoneWith(Vec3 target) const {
  // On a detour the agent's route says nothing about the target, so a finished route must not
  // count.
  return !_isOnDetour && (IsTargetReached(target) || !_agent->IsUnderWay());
}

void CharacterMovementLogic::Detour(Vec3 place) {
  _isOnDetour = true;
  _agent->SetDestination(place);
}

void CharacterMovementLogic::EndDetour() {
  _isOnDetour = false;
  SetLastTarget();
}

}  // namespace town::population
