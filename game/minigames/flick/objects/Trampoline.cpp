/*
 * Pushes each thing that bumps into it along its own up direction, with a sound and a wobble.
 */
#include "game/minigames/flick/objects/Trampoline.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(Trampoline)

void Trampoline::Fields(engine::Fields& f) {
  f("Force", Force);
  f("Look", Look);
}

void Trampoline::OnEnable() {
  auto bounce = [this](const Ref<PhysicsHandler>& thing, Vec3) {
    constexpr float Wobble = 0.45f;
    // How fast or from where the thing came doesn't matter. Upright, with a Force of 250, it adds
    // a push of (0, 250).
    thing->Push(Vec2(GetTransform().Up()) * Force);
    The<Sounds>().Play("event:/MiniGames/Pantrix/Boing");
    // Brings the look back to its own size first, or quick bounces would deform it more and more.
    CompleteTweens(Look);
    PunchScale(Look, {0.2f, -0.3f, 0.2f}, Wobble, 8);
  };
  AddUntilDisabled(WhenBumped<PhysicsHandler>(Owner().GetComponent<Contacts>(), bounce));
}

}  // namespace minigames::flick
