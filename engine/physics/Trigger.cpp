/*
 * Finds what has come into or gone out of a trigger by comparing the colliders that touch it now
 * with those kept from the last look. Enabling and disabling add it to and remove it from the
 * shared physics.
 */
#include "engine/physics/Trigger.h"

#include "engine/base/ScratchList.h"
#include "engine/collide/Colliders.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(Trigger)

void Trigger::OnEnable() { The<Physics>().Add(*this); }

void Trigger::OnDisable() {
  // Nothing is told as left here, and what is still inside after enabling again counts as entered
  // anew.
  _inside.clear();
  The<Physics>().Remove(*this);
}

const std::vector<Ref<Collider>>& Trigger::Inside() {
  std::erase(_inside, nullptr);
  return _inside;
}

Trigger::Changes Trigger::Look() {
  ScratchList<Ref<Collider>> now;
  for (auto& component : Owner().Components()) {
    auto* collider = dynamic_cast<ConvexCollider*>(component.Get());
    if (collider && collider->IsRunning()) The<Colliders>().FindTouching(*collider, now);
  }
  auto isIn = [](auto& list) {
    return [&list](auto& collider) { return std::ranges::find(list, collider) != list.end(); };
  };
  Changes changes;
  std::ranges::remove_copy_if(now, std::back_inserter(changes.Entered), isIn(_inside));
  // Goes through Inside() to drop destroyed colliders first, so they are not told as left. With A
  // and B kept and B and C found, C has entered and A has left.
  std::ranges::remove_copy_if(Inside(), std::back_inserter(changes.Left), isIn(now));
  _inside.assign(now.begin(), now.end());
  return changes;
}

}  // namespace engine
