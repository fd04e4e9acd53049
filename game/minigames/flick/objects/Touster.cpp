/*
 * Takes hold of what enters the trigger, lets it sink in, and shoots it out after Delay. Each
 * thing has a task of its own, so several can be inside at once, and a list of them keeps a thing
 * from being taken twice. The shot is repeated until the thing is out.
 */
#include "game/minigames/flick/objects/Touster.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tasks/Waits.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(Touster)

void Touster::Fields(engine::Fields& f) {
  f("Power", Power);
  f("Delay", Delay);
  f("Depth", Depth);
  f("Look", Look);
}

void Touster::OnEnable() {
  AddUntilDisabled(WhenEntered<PhysicsHandler>(Owner().GetComponent<Trigger>(),
                                               [this](const Ref<PhysicsHandler>& thing) { Toast(thing); }));
}

Task<> Touster::Toast(Ref<PhysicsHandler> thing) {
  constexpr float Hop = 0.35f, Again = 1;
  // A thing stays in the list until its task ends, so entering again between two shots doesn't
  // start a second one.
  if (thing->IsHeld() || std::ranges::find(_toasting, thing) != _toasting.end()) co_return;
  _toasting.push_back(thing);
  thing->Hold();
  MoveTo(thing, thing->GetTransform().Position() - GetTransform().Up() * Depth, Delay);
  co_await engine::Delay(Delay);
  auto isInside = [](Touster* self, const Ref<PhysicsHandler>& what) {
    // Asked after each wait, during which the toaster may have been switched off or the thing
    // destroyed.
    if (!self->IsRunning() || !what) return false;
    auto inside = AllInside<PhysicsHandler>(*self->Owner().GetComponent<Trigger>());
    return std::ranges::find(inside, what) != inside.end();
  };
  // What is still there after a second hasn't got out.
  while (isInside(this, thing)) {
    // Has to come before the push, as a flick doesn't move a held thing out.
    thing->Release();
    thing->Push(Vec2(GetTransform().Up()) * Power);
    The<Sounds>().Play("event:/MiniGames/Pantrix/Toast");
    CompleteTweens(Look);
    PunchPosition(Look, {0, 0.25f, 0}, Hop, 4);
    // If it has fallen back in by then, it is shot again at once, without sinking first.
    co_await engine::Delay(Again);
  }
  // Only from now on can it be swallowed anew.
  std::erase(_toasting, thing);
}

}  // namespace minigames::flick
