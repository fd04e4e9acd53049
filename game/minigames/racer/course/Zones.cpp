/*
 * Turns what triggers report about colliders into effects on cars, with `CarOf` finding the car. A
 * `Zone` acts in each fixed step on what is inside and undoes it on leaving; springs, the finish
 * and the bounds act when a collider enters. `Zone::OnStart` has to run before the first fixed
 * step, as it fetches the trigger.
 */
#include "game/minigames/racer/course/Zones.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/racer/cars/Car.h"

namespace minigames::racer {

COMPONENT(IceZone)
COMPONENT(SlowZone)
COMPONENT(SpringZone)
COMPONENT(Finish)
COMPONENT(OutOfBounds)

Ref<Car> CarOf(const Ref<engine::Collider>& collider) {
  // Climbs from the collider's own object to the root, so that a collider on a child of the car
  // counts too. A null collider gives an empty reference.
  for (auto* at = collider ? &collider->GetTransform() : nullptr; at; at = at->Parent()) {
    if (auto car = at->Owner().GetComponent<Car>()) return car;
  }
  return {};
}

void Zone::OnStart() {
  _trigger = Owner().GetComponent<Trigger>();
  AddTo(this, _trigger->Left().Subscribe([this](const Ref<engine::Collider>& collider) {
    if (auto car = CarOf(collider)) DisposeEffect(*car);
  }));
}

void Zone::OnFixedUpdate() {
  // A car with two colliders inside gets the effect twice per step, so effects must bear
  // repetition. If just one of them leaves, the effect is undone and comes back with the next
  // step.
  for (auto& collider : _trigger->Inside()) {
    if (auto car = CarOf(collider)) ApplyEffect(*car);
  }
}

void IceZone::ApplyEffect(Car& car) { car.ApplyIceEffect(); }
void IceZone::DisposeEffect(Car& car) { car.ResetSpeed(); }

void SlowZone::Fields(engine::Fields& f) { f("Factor", Factor); }
void SlowZone::ApplyEffect(Car& car) { car.ApplySlowEffect(Factor); }
void SlowZone::DisposeEffect(Car& car) { car.ResetSpeed(); }

void SpringZone::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([](const Ref<engine::Collider>& collider) {
    // Along the road and upwards.
    if (auto car = CarOf(collider)) car->Leap({5.6f, 7.2f});
  }));
}

void Finish::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<engine::Collider>& collider) {
    if (CarOf(collider)) _reached.OnNext();
  }));
}

void OutOfBounds::OnStart() {
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([](const Ref<engine::Collider>& collider) {
    if (auto car = CarOf(collider)) car->IsOutOfBounds = true;
  }));
}

}  // namespace minigames::racer
