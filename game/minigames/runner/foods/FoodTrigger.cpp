/*
 * Waits for a collider that belongs to a robot, and hands the meal's position to that robot's
 * `SpawnBox`. `First` keeps a second collider from making another box, and the meal is destroyed
 * last because its position is needed before.
 */
#include "game/minigames/runner/foods/FoodTrigger.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/minigames/runner/backpack/SpawnBox.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(FoodTrigger)

void FoodTrigger::OnStart() {
  auto robotCame = Owner().GetComponent<Trigger>()->Entered().Where(
      [](const Ref<Collider>& collider) { return bool(HeroTag::Of(collider)); });
  AddTo(this, robotCame.First().Subscribe([this](const Ref<Collider>& collider) {
    HeroTag::Of(collider)->SpawnBox->Spawn(GetTransform().Position());
    Owner().Destroy();
  }));
}

}  // namespace minigames::runner
