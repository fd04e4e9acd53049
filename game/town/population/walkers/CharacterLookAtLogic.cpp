/*
 * Turns a standing character about the vertical axis, a little in each frame, and draws random
 * directions for it to face.
 */
#include "game/town/population/walkers/CharacterLookAtLogic.h"

#include "engine/random/Random.h"
#include "engine/scene/Transform.h"

namespace town::population {

void CharacterLookAtLogic::Update(float deltaTime) {
  constexpr float SpeedThreshold = 0.01f, TurnRate = 5;
  // The speed is squared here, so the threshold of 0.01 means a speed of 0.1.
  if (glm::dot(_agent->Velocity(), _agent->Velocity()) >= SpeedThreshold) return;
  auto& place = _agent->GetTransform();
  Vec3 direction = (_target - place.Position()) * Vec3(1, 0, 1);
  // Straight above, below or at the target there is no direction to turn to.
  if (direction == Vec3(0)) return;
  place.SetRotation(glm::slerp(place.Rotation(), LookRotation(direction), std::min(deltaTime * TurnRate, 1.0f)));
}

Vec3 RandomDirectionToCamera(int degrees) {
  // Turns the diagonal by the drawn angle, so the result is about 1.41 long, not 1.
  return FromEuler({0, The<Random>().Int(-degrees, degrees), 0}) * Vec3(1, 0, 1);
}

}  // namespace town::population
