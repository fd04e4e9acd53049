/*
 * Draws groceries to Point for as long as they are in the trigger. Each fixed step tells every one
 * of them how far it still has to go, and leaving the trigger calls that off.
 */
#include "game/minigames/flick/objects/BackpuckMagnet.h"

#include "engine/frame/FixedSteps.h"
#include "engine/scene/Register.h"
#include "game/minigames/flick/food/FoodItem.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(BackpuckMagnet)

void BackpuckMagnet::Fields(engine::Fields& f) { f("Point", Point); }

void BackpuckMagnet::OnEnable() {
  AddUntilDisabled(
      WhenLeft<FoodItem>(Owner().GetComponent<Trigger>(), [](const Ref<FoodItem>& food) { food->StopCollecting(); }));
}

void BackpuckMagnet::OnFixedUpdate() {
  // The whole way to Point, not just its direction: from (1, 5) to a Point at (0, 3) it is (-1,
  // -2).
  for (auto& food : AllInside<FoodItem>(*Owner().GetComponent<Trigger>()))
    food->Collecting(Point->Position() - food->GetTransform().Position(), The<FixedSteps>().Length());
}

}  // namespace minigames::flick
