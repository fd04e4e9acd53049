#pragma once

#include "engine/physics/Body.h"
#include "engine/random/Random.h"
#include "engine/streams/Subject.h"

namespace minigames::flick {

// Lets its object be thrown. Whoever throws tells the force as a finger does: the way that it takes, in points of the
// screen that the game is designed for.
class PhysicsHandler final : public Component {
 public:
  // How fast each point makes it, in units per second, and the most that it gets.
  float ForcePower = 0.12f, MaxForceMagnitude = 42;
  // The most by which a push changes its spin, in radians per second.
  float AngularForce = 5;
  // How fast it still is once it has come into a wind.
  float WindVelocity = 8;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  Vec2 VelocityFor(Vec2 force) const;
  // Frees it, and gives it this speed in place of the one that it had.
  void Push(Vec2 force);
  // Whoever carries it or sticks to it lets go.
  void Free() { _freed.OnNextEach(); }
  // It stays where it is until it is released, and can't be pushed.
  void Hold();
  void Release() { _body->IsKinematic = false; }
  bool IsHeld() const { return _body->IsKinematic; }
  // Keeps the direction.
  void RemoveVelocity();

  bool InMotion() const;
  const Ref<Body>& GetBody() const { return _body; }
  Observable<> Freed() const { return _freed; }

 private:
  Ref<Body> _body;
  // Its own, so that the same flicks always have the same outcome.
  Random _random{1};
  Subject<> _freed{this};
};

}  // namespace minigames::flick
