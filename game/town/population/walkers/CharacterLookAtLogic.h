#pragma once

#include "engine/navigation/NavAgent.h"

namespace town::population {

// Turns a character that stands towards a point. One that walks is turned by its agent.
class CharacterLookAtLogic {
 public:
  explicit CharacterLookAtLogic(Ref<NavAgent> agent) : _agent(std::move(agent)) {}

  void SetTarget(Vec3 target) { _target = target; }
  void Update(float deltaTime);

 private:
  Ref<NavAgent> _agent;
  Vec3 _target{0, 0, 0};
};

// On the ground, so many whole degrees or fewer to either side of where the camera is.
Vec3 RandomDirectionToCamera(int degrees);

}  // namespace town::population
