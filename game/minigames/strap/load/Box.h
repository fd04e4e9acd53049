#pragma once

#include "engine/math/Bounds.h"
#include "engine/physics/Body.h"
#include "game/minigames/strap/load/Face.h"

namespace engine {
class Collider;
}

namespace minigames::strap {

// A thing of the load, of one or several solid parts. It stands where it was put until it is let go; from then on it
// slides on everything.
class Box final : public Component {
 public:
  // For what changes its shape when it is let go, as a barrel begins to roll: what is solid before, and after.
  Ref<SceneObject> Standing, Alternate;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void Unfreeze();
  // Gives it a hold again, also on the road.
  void ApplyFriction();
  void Feel(Mood mood);
  const Ref<Body>& Rigidbody() const { return _rigidbody; }

  // The box around it, and whether any part of it reaches into another one.
  Bounds WorldBounds() const;
  bool Intersects(const Bounds& bounds) const;

 private:
  Ref<Body> _rigidbody;
  std::vector<Ref<Collider>> _colliders;
  std::vector<Ref<Face>> _faces;
  float _startFriction = 0;
};

}  // namespace minigames::strap
