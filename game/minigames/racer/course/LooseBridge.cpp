/*
 * Lets planks fall in turn once a car touches one of them, then puts them all back. `_seconds` is
 * clock and state in one: while it is empty, the bridge is whole and waits.
 */
#include "game/minigames/racer/course/LooseBridge.h"

#include "engine/frame/FixedSteps.h"
#include "engine/physics/Contacts.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/racer/course/Zones.h"

namespace minigames::racer {

COMPONENT(LooseBridge)

void LooseBridge::Fields(engine::Fields& f) { f("Planks", Planks); }

void LooseBridge::OnStart() {
  for (auto& plank : Planks) {
    _places.push_back(plank->LocalPosition());
    AddTo(this, plank->Owner().GetComponent<Contacts>()->Begun().Subscribe([this](const Contact& contact) {
      if (!_seconds && CarOf(contact.Other)) _seconds = 0;
    }));
  }
}

void LooseBridge::OnFixedUpdate() {
  // A good round wheel is just ahead of them.
  constexpr float Hold = 0.55f, BetweenTwo = 0.22f, Return = 3.2f;
  if (!_seconds) return;
  *_seconds += The<FixedSteps>().Length();
  bool isOver = *_seconds >= Return;
  for (size_t i = 0; i < Planks.size(); ++i) {
    // Physics moves a plank only while it isn't kinematic. Plank 0 is let go after 0.55 seconds
    // and plank 3 after 1.21; from index 13 on they would be due after 3.2, so they stay.
    Planks[i]->Owner().GetComponent<Body>()->IsKinematic = isOver || *_seconds < Hold + float(i) * BetweenTwo;
    if (!isOver) continue;
    Planks[i]->SetLocalPosition(_places[i]);
    Planks[i]->SetLocalRotation({1, 0, 0, 0});
  }
  if (isOver) _seconds.reset();
}

}  // namespace minigames::racer
