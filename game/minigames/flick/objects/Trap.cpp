/*
 * Destroys what enters the trigger, if it has an IDestroible, and shows its pleasure by a burst, a
 * swelling and a sound.
 */
#include "game/minigames/flick/objects/Trap.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/flick/food/IDestroible.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(Trap)

void Trap::Fields(engine::Fields& f) {
  f("Look", Look);
  f("Burst", Burst);
}

void Trap::OnEnable() {
  constexpr float Gloating = 0.6f;
  AddUntilDisabled(WhenEntered<IDestroible>(Owner().GetComponent<Trigger>(), [this](const Ref<IDestroible>& thing) {
    Burst->Play();
    CompleteTweens(Look);
    // Only the look swells. Were the trigger's object scaled, the trap would catch things that lie
    // beside it.
    PunchScale(Look, {0.25f, 0.25f, 0.25f}, Gloating, 6);
    The<Sounds>().Play("event:/MiniGames/Pantrix/Ouch");
    thing->FallApart();
  }));
}

}  // namespace minigames::flick
