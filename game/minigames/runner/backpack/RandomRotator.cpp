/*
 * Adds a random turn to the rotation the object already has, so turns from repeated enabling add
 * up.
 */
#include "game/minigames/runner/backpack/RandomRotator.h"

#include "engine/scene/Register.h"

namespace minigames::runner {

COMPONENT(RandomRotator)

void RandomRotator::OnEnable() {
  float angle = glm::radians(_luck.Float(-Range, Range));
  GetTransform().SetLocalRotation(GetTransform().LocalRotation() * glm::angleAxis(angle, Vec3(0, 1, 0)));
}

}  // namespace minigames::runner
