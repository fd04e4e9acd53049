/*
 * Hands the hit to the DetachBox of whatever enters the trigger, and ignores colliders without
 * one. The object must have a parent, which is passed on as the trap.
 */
#include "game/minigames/runner/traps/CollisionTrapTrigger.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/runner/backpack/DetachBox.h"

namespace minigames::runner {

COMPONENT(CollisionTrapTrigger)

void CollisionTrapTrigger::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<Collider>& collider) {
    if (auto box = collider->Owner().GetComponent<DetachBox>()) box->HitBy(*GetTransform().Parent());
  }));
}

}  // namespace minigames::runner
