/*
 * Collects each grocery that enters the trigger, with a sound, and then tells those who listen to
 * Happened.
 */
#include "game/minigames/flick/objects/CollectBox.h"

#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/flick/food/FoodItem.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(CollectBox)

void CollectBox::OnEnable() {
  AddUntilDisabled(WhenEntered<FoodItem>(Owner().GetComponent<Trigger>(), [this](const Ref<FoodItem>& food) {
    // One that is already on its way out must not be counted or heard again.
    if (food->IsLeaving()) return;
    auto sound = Owner().GetComponent<SoundEmitter>();
    // The first is heard with 0, the second with 1. Nothing sets the count back.
    sound->SetParameter("Count", float(_count++));
    sound->Play();
    food->Collect();
    _happened.OnNextEach();
  }));
}

}  // namespace minigames::flick
