/*
 * Throws everything within Reach outwards at the first bump and then does away with itself. The
 * particles are handed to the parent first, so that they can play to their end and then remove
 * their own object.
 */
#include "game/minigames/flick/objects/RadiusTrampoline.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(RadiusTrampoline)

void RadiusTrampoline::Fields(engine::Fields& f) {
  f("Power", Power);
  f("Reach", Reach);
  f("Burst", Burst);
}

void RadiusTrampoline::OnEnable() {
  AddUntilDisabled(WhenBumped<PhysicsHandler>(Owner().GetComponent<Contacts>(),
                                              [this](const Ref<PhysicsHandler>&, Vec3) { BounceAll(); }));
}

void RadiusTrampoline::BounceAll() {
  // Two may bump into it at once.
  SetEnabled(false);
  Vec3 place = GetTransform().Position();
  // The push grows with the distance: with a Power of 120, a thing 1.5 units to the right gets 180
  // points to the right.
  for (auto& thing : AllInside<PhysicsHandler>(*Reach))
    thing->Push(Vec2(thing->GetTransform().Position() - place) * Power);
  The<Sounds>().Play("event:/MiniGames/Pantrix/Pop");
  // As a child it would be destroyed together with this object below, before anything was seen.
  Burst->GetTransform().SetParent(GetTransform().Parent());
  // Subscribed before it plays, so that its end can't be missed.
  AddTo(Burst, Burst->Stopped().Subscribe([burst = Burst.operator->()] { burst->Owner().Destroy(); }));
  Burst->Play();
  Owner().Destroy();
}

}  // namespace minigames::flick
