/*
 * Turns a finger's force into velocity and spin, and switches the body between free and held. Held
 * is the same as kinematic here, so there is no second flag to keep in step.
 */
#include "game/minigames/flick/food/PhysicsHandler.h"

#include "engine/scene/Register.h"

namespace minigames::flick {

COMPONENT(PhysicsHandler)

namespace {

// Too short a way has no direction and gives zero, which also avoids dividing by zero.
Vec3 WithLength(Vec3 way, float length) {
  constexpr float Nothing = 1e-5f;
  float now = glm::length(way);
  return now < Nothing ? Vec3(0) : way * (length / now);
}

}  // namespace

void PhysicsHandler::Fields(engine::Fields& f) {
  f("ForcePower", ForcePower);
  f("MaxForceMagnitude", MaxForceMagnitude);
  f("AngularForce", AngularForce);
  f("WindVelocity", WindVelocity);
}

void PhysicsHandler::OnAwake() { _body = Owner().GetComponent<Body>(); }

Vec2 PhysicsHandler::VelocityFor(Vec2 force) const {
  Vec3 velocity(force * ForcePower, 0);
  // With the default values 75 points give a speed of 9, and from 350 points on it stays at 42.
  return glm::length(velocity) > MaxForceMagnitude ? WithLength(velocity, MaxForceMagnitude) : velocity;
}

void PhysicsHandler::Push(Vec2 force) {
  if (IsHeld()) return;
  Free();
  auto turn = [this] { return _random.Float(-AngularForce, AngularForce); };
  // Drawn one by one, since the order in which arguments are evaluated isn't fixed and the outcome
  // must be repeatable.
  float x = turn(), y = turn(), z = turn();
  _body->SetSpin(_body->Spin() + Vec3(x, y, z));
  _body->SetVelocity(Vec3(VelocityFor(force), 0));
}

void PhysicsHandler::Hold() {
  Free();
  _body->IsKinematic = true;
}

void PhysicsHandler::RemoveVelocity() { _body->SetVelocity(WithLength(_body->Velocity(), WindVelocity)); }

bool PhysicsHandler::InMotion() const {
  constexpr float Slowest = 0.1f;
  return !IsHeld() && glm::length(_body->Velocity()) > Slowest;
}

}  // namespace minigames::flick
