#include "game/minigames/strap/van/Car.h"

#include "engine/frame/FixedSteps.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::strap {

COMPONENT(Car)

void Car::Fields(engine::Fields& f) { f("Speed", Speed); }

void Car::OnAwake() { _body = Owner().GetComponent<Body>(); }

void Car::Launch() {
  if (_state != State::Parked) return;
  _state = State::Driving;
  _start = GetTransform().Position();
  _heading = GetTransform().Forward();
  _body->IsKinematic = false;
  // It rolls, and its floor gives the load no hold.
  _body->Friction = 0;
  _launched.OnNext();
}

void Car::Stop() {
  if (_state == State::Driving) {
    _state = State::Stopped;
    _body->IsKinematic = true;
  }
  _stopped.OnNext();
}

float Car::Distance() const {
  return _state == State::Parked ? 0 : glm::dot(GetTransform().Position() - _start, _heading);
}

float Car::ForwardSpeed() const { return _state == State::Parked ? 0 : glm::dot(_body->Velocity(), _heading); }

void Car::OnFixedUpdate() {
  if (_state == State::Driving) Push();
}

// What holds it up is overcome by force, once it has had the time to get going.
void Car::Push() {
  constexpr float Threshold = 0.2f, TimeToStart = 1, SpeedUpMultiplier = 5;
  bool isStuck = ForwardSpeed() < Threshold && _driven >= TimeToStart;
  _body->AddForce(GetTransform().Forward() * Speed * (isStuck ? SpeedUpMultiplier : 1));
  _driven += The<FixedSteps>().Length();
}

}  // namespace minigames::strap
