/*
 * Keeps a thing of the load still, lets it slide, and gives it its hold back. OnAwake gathers the
 * body, the parts and the first friction, on which the other methods rely, so it has to run before
 * them. Unfreeze may swap one solid shape for another; the bounds then follow, as parts that
 * aren't running are passed over.
 */
#include "game/minigames/strap/load/Box.h"

#include "engine/collide/Collider.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/strap/load/Face.h"

namespace minigames::strap {

COMPONENT(Box)

namespace {

// Of the object itself and of all below it.
template <class T>
void Collect(const SceneObject& top, std::vector<Ref<T>>& parts) {
  ForEachBelow(top.GetTransform(), [&](SceneObject& object) {
    for (auto& part : object.Components()) {
      if (auto* match = dynamic_cast<T*>(part.Get())) parts.emplace_back(match);
    }
  });
}

}  // namespace

void Box::Fields(engine::Fields& f) {
  f("Standing", Standing);
  f("Alternate", Alternate);
}

void Box::OnAwake() {
  _rigidbody = Owner().GetComponent<Body>();
  _startFriction = _rigidbody->Friction;
  Collect(Owner(), _colliders);
  Collect(Owner(), _faces);
}

void Box::Unfreeze() {
  _rigidbody->IsKinematic = false;
  _rigidbody->Friction = 0;
  // Whoever sets Alternate has to set Standing too, as both are used from here on.
  if (!Alternate) return;
  Standing->SetActive(false);
  Alternate->SetActive(true);
}

void Box::ApplyFriction() { _rigidbody->Friction = _startFriction; }

void Box::Feel(Mood mood) {
  for (auto& face : _faces) face->Show(mood);
}

Bounds Box::WorldBounds() const {
  Bounds bounds;
  for (auto& collider : _colliders) {
    if (collider->IsRunning()) bounds.Add(collider->WorldBounds());
  }
  return bounds;
}

// Looks at part after part, so a gap between two parts doesn't count; with no running part the
// answer is false.
bool Box::Intersects(const Bounds& bounds) const {
  return std::ranges::any_of(
      _colliders, [&](auto& collider) { return collider->IsRunning() && collider->WorldBounds().Intersects(bounds); });
}

}  // namespace minigames::strap
