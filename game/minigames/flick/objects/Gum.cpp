/*
 * Hangs things on springs where they bump into it. Each gets a thread, a kinematic body with a
 * spring joint, which lasts until the thing is freed. The time of that is noted, so that a thing
 * that has just been let go isn't caught again at once.
 */
#include "game/minigames/flick/objects/Gum.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(Gum)

void Gum::Fields(engine::Fields& f) {
  f("Strength", Strength);
  f("Damping", Damping);
}

void Gum::OnEnable() {
  AddUntilDisabled(WhenBumped<PhysicsHandler>(
      Owner().GetComponent<Contacts>(), [this](const Ref<PhysicsHandler>& thing, Vec3 point) { Glue(thing, point); }));
}

void Gum::Glue(const Ref<PhysicsHandler>& thing, Vec3 point) {
  // Asked before the call of Free: if this gum already holds the thing, that call notes a letting
  // go, which would then look like leaving.
  if (thing->IsHeld() || IsLeaving(*thing)) return;
  // Another piece of gum, or this one from its other side, may have it.
  thing->Free();
  The<Sounds>().Play("event:/MiniGames/Pantrix/Squelch");
  auto thread = New<SceneObject>("GumJoint");
  thread->GetTransform().SetParent(&GetTransform());
  thread->GetTransform().SetPosition(point);
  thread->AddComponent<Body>()->IsKinematic = true;
  auto joint = thread->AddComponent<SpringJoint>();
  joint->Strength = Strength;
  joint->Damping = Damping;
  joint->Connect(thing->GetBody());
  // The subscription belongs to the joint and ends with it, so the plain pointer in the callback
  // is not used after the joint has gone.
  AddTo(Ref<Component>(joint), thing->Freed().Subscribe([this, id = thing->InstanceId(), joint = joint.operator->()] {
    _letGoAt[id] = The<Clock>().Time();
    joint->Connect({});
    joint->Owner().Destroy();
  }));
}

bool Gum::IsLeaving(const PhysicsHandler& thing) const {
  constexpr double TimeToLeave = 0.3;
  auto letGo = _letGoAt.find(thing.InstanceId());
  // Let go at 10.0, a thing that bumps into it at 10.2 is ignored, and at 10.4 it sticks again.
  return letGo != _letGoAt.end() && The<Clock>().Time() - letGo->second < TimeToLeave;
}

}  // namespace minigames::flick
