/*
 * Pulls meals to the magnet's object: those inside the trigger when the power begins, and those
 * that enter while it lasts.
 */
#include "game/minigames/runner/bonuses/ZoneAttraction.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/runner/foods/FoodMovement.h"

namespace minigames::runner {

COMPONENT(ZoneAttraction)

namespace {

void Pull(const Ref<Collider>& collider, Transform& magnet) {
  if (auto meal = collider->Owner().GetComponent<FoodMovement>()) meal->Move(&magnet);
}

}  // namespace

void ZoneAttraction::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<Collider>& collider) {
    // The subscription outlives each spell of the power, so it asks whether the power is on.
    if (IsActive()) Pull(collider, GetTransform());
  }));
}

void ZoneAttraction::Begin() {
  for (auto& collider : Owner().GetComponent<Trigger>()->Inside()) Pull(collider, GetTransform());
}

}  // namespace minigames::runner
