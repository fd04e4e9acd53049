/*
 * Punishes the robot for entering the trigger of a hole: boxes first, then its place, then its
 * bonuses. Boxes that enter are ignored unless HeroTag finds a hero for them.
 */
#include "game/minigames/runner/traps/Pit.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/backpack/DetachBox.h"
#include "game/minigames/runner/backpack/MovementBox.h"
#include "game/minigames/runner/bonuses/BonusDistributor.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(Pit)

void Pit::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([](const Ref<Collider>& collider) {
    auto hero = HeroTag::Of(collider);
    if (!hero) return;
    auto& boxes = hero->BoxPicker->List();
    // Only the front box is told to detach, yet APitTakesEverything sees a tower of five end at
    // none, even with a shield.
    if (!boxes.empty()) boxes.front()->Owner().GetComponent<DetachBox>()->Detach();
    hero->GetTransform().SetLocalPosition({0, 0, 0});
    hero->Bonuses->DeactivateAll();
  }));
}

}  // namespace minigames::runner
