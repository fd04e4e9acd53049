#include "game/minigames/flick/objects/Trap.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "game/minigames/flick/food/IDestroible.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(Trap)

void Trap::OnEnable() {
  AddUntilDisabled(WhenEntered<IDestroible>(Owner().GetComponent<Trigger>(), [](const Ref<IDestroible>& thing) {
    The<Sounds>().Play("event:/MiniGames/Pantrix/Ouch");
    thing->FallApart();
  }));
}

}  // namespace minigames::flick
