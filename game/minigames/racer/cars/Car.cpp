/*
 * Moves a car by three bodies: the model and two wheels. SetWheels fits a drawn wheel and starts
 * the engine; from then on the fixed update holds the car upright, turns the wheels and pushes the
 * body, until Stop. Zones change WheelsSpeed and ModelSpeed, which the next update reads, and
 * ResetSpeed brings back the values kept in OnStart.
 */
#include "game/minigames/racer/cars/Car.h"

#include "engine/collide/BandCollider.h"
#include "engine/frame/FixedSteps.h"
#include "engine/models/ModelRenderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/racer/cars/Driver.h"
#include "game/minigames/racer/wheels/WheelModel.h"

namespace minigames::racer {

COMPONENT(Car)

void Car::Fields(engine::Fields& f) {
  f("Model", Model);
  f("WheelPoints", WheelPoints);
  f("Wheels", Wheels);
  f("WheelsSpeed", WheelsSpeed);
  f("ModelSpeed", ModelSpeed);
  f("SpeedCoef", SpeedCoef);
  f("Driver", Driver);
  f("Ink", Ink);
}

void Car::OnStart() {
  // The effects below reckon from these and not from the current speeds, so applying one twice
  // doesn't slow the car twice.
  _baseWheelsSpeed = WheelsSpeed;
  _baseModelSpeed = ModelSpeed;
  _maxSpin = Wheels[0]->MaxSpin;
  // They may be so large that they overlap.
  The<Physics>().Ignore(*Wheels[0]->Owner().GetComponent<BandCollider>(),
                        *Wheels[1]->Owner().GetComponent<BandCollider>());
}

void Car::OnFixedUpdate() {
  if (!IsDriving()) return;
  HoldUpright();
  _settling -= The<FixedSteps>().Length();
  if (_settling > 0) return;
  TurnWheels();

  // Along its nose and slightly upwards, and never into the ground. What takes it elsewhere, such as a fall, goes on.
  constexpr float Lift = 0.05f;
  Vec3 nose = Model->GetTransform().Right(), up = Model->GetTransform().Up();
  // With the nose down the push stays level. The share of up also keeps the sum from being zero
  // when the nose points straight down.
  nose.y = std::max(nose.y, 0.0f);
  Vec3 way = glm::normalize(glm::mix(nose, up, Lift));
  Vec3 velocity = Model->Velocity();
  // Replaces only the part of the velocity that lies along the way: at 3 of 5 it adds 2, at 7 it
  // takes 2 off.
  Model->SetVelocity(velocity + way * (ModelSpeed * SpeedCoef - glm::dot(velocity, way)));
}

void Car::TurnWheels() {
  // Both hang on one engine: who is ahead waits for the other.
  constexpr float Patience = 1.2f;
  // The remainder takes the shorter way round: 3.0 and -3.0 are 0.28 apart, not 6. Wheels roll
  // clockwise, so a positive result means that the first one is ahead.
  float ahead = std::remainder(AngleOf(1) - AngleOf(0), 2 * std::numbers::pi_v<float>);
  Vec3 axle = -GetTransform().Forward();
  for (size_t i = 0; i < Wheels.size(); ++i) {
    float lead = std::clamp((i == 0 ? ahead : -ahead) * Patience, 0.0f, 0.8f);
    // Only the top spin of the wheel ahead drops, to a fifth at the least: a lead of 0.28 leaves
    // about two thirds.
    Wheels[i]->MaxSpin = _maxSpin * SpeedCoef * WheelsSpeed / _baseWheelsSpeed * (1 - lead);
    Wheels[i]->AddTorque(axle * WheelsSpeed * SpeedCoef);
  }
}

// Presses down the end that rises, as a spoiler does, and lets it go no farther than so. What a wheel can't climb it
// slides off, instead of tumbling over.
void Car::HoldUpright() {
  constexpr float Free = 0.35f, Most = 1.3f, Stiffness = 90, Damping = 6;
  auto& body = Model->GetTransform();
  Vec3 up = body.Up();
  float lean = std::atan2(body.Right().y, up.y);
  // Zero while the car leans less than 0.35 either way. A lean of 0.5 leaves 0.15, hence a force
  // of 13.5 on each wheel, in opposite directions.
  float excess = lean - std::clamp(lean, -Free, Free);
  if (excess == 0) return;
  float turning = glm::dot(Wheels[1]->Velocity() - Wheels[0]->Velocity(), up);
  Vec3 force = up * (excess * Stiffness + turning * Damping);
  Wheels[0]->AddForce(force);
  Wheels[1]->AddForce(-force);
  // Past 1.3 radians and still tipping over, the force is not enough. The impulses take half of
  // the difference in speed from each wheel, so that none is left.
  if (std::abs(lean) < Most || turning * lean < 0) return;
  Wheels[0]->AddImpulse(up * (turning / 2 * Wheels[0]->Mass));
  Wheels[1]->AddImpulse(up * (-turning / 2 * Wheels[1]->Mass));
}

// Measured against the car and not the world, so a turned car doesn't change it.
float Car::AngleOf(size_t wheel) const {
  Vec3 spoke = glm::inverse(GetTransform().Rotation()) * Wheels[wheel]->GetTransform().Right();
  return std::atan2(spoke.y, spoke.x);
}

void Car::SetWheels(const Wheel& wheel) {
  if (wheel.IsEmpty() || _isStopped) return;
  // Who is stuck with the nose up, as below a low roof, comes down to the road before going on.
  constexpr float Stuck = 1, TimeToSettle = 0.5f;
  bool isStuck = _isDriving && Speed() < Stuck;
  if (isStuck) _settling = TimeToSettle;
  auto& body = Model->GetTransform();
  // Before the new wheel replaces the old one, as WayToFit measures both, and before FitWheels,
  // which puts the wheels where the body's wheel points then are.
  body.SetLocalPosition(body.LocalPosition() + Vec3(WayToFit(wheel, isStuck), 0));
  _wheel = wheel;
  FitWheels();
  Model->IsKinematic = false;
  _isDriving = true;
  _onWheelsSet.OnNext();
}

Vec2 Car::WayToFit(const Wheel& wheel, bool isStuck) const {
  constexpr float Forwards = -std::numbers::pi_v<float> / 2;
  Vec2 way(0, std::numeric_limits<float>::lowest());
  for (size_t i = 0; i < Wheels.size(); ++i) {
    // Before the first wheel the ground is at height 0: with the body at 2 and the point at -0.5
    // it lies 1.5 below the point.
    float ground = _wheel.IsEmpty() ? -Model->GetTransform().LocalPosition().y - WheelPoints[i]->LocalPosition().y
                                    : _wheel.Lowest(AngleOf(i));
    // The larger of the two lifts wins, so that neither new wheel starts in the ground.
    way.y = std::max(way.y, ground - wheel.Lowest());
    // A quarter turn brings a wheel's front to the bottom, so Lowest then tells its reach
    // forwards. From 1 to 1.5 the car goes back by 0.5; it isn't moved forwards.
    if (isStuck) way.x = std::min(way.x, wheel.Lowest(Forwards) - _wheel.Lowest(AngleOf(i) + Forwards));
  }
  return way;
}

void Car::FitWheels() {
  auto model = ModelOf(_wheel, Ink);
  for (size_t i = 0; i < Wheels.size(); ++i) {
    auto& wheel = *Wheels[i];
    wheel.Owner().GetComponent<BandCollider>()->SetPoints(_wheel.Line);
    wheel.Owner().GetComponent<ModelRenderer>()->SetModel(model);
    wheel.GetTransform().SetPosition(WheelPoints[i]->Position());
    // Unturned, as WayToFit assumed for the new wheel. It also sets both wheels level with each
    // other.
    wheel.GetTransform().SetLocalRotation({1, 0, 0, 0});
    wheel.Owner().SetActive(true);
  }
}

void Car::Stop() {
  constexpr float Brakes = 2.5f;
  _isDriving = false;
  _isStopped = true;
  for (auto& wheel : Wheels) wheel->Drag = wheel->SpinDrag = Brakes;
}

void Car::PutAtStart(float x) {
  auto& body = Model->GetTransform();
  body.SetLocalPosition({x, body.LocalPosition().y, 0});
}

void Car::PutBack(Vec3 place) {
  auto& body = Model->GetTransform();
  // Upright first, since the wheels are then put at points that depend on how the body stands.
  body.SetLocalRotation({1, 0, 0, 0});
  body.SetLocalPosition(place - Vec3(0, WheelPoints[0]->LocalPosition().y + _wheel.Lowest(), 0));
  Model->SetVelocity(Vec3(0));
  Model->SetSpin(Vec3(0));
  for (size_t i = 0; i < Wheels.size(); ++i) {
    Wheels[i]->GetTransform().SetPosition(WheelPoints[i]->Position());
    Wheels[i]->GetTransform().SetLocalRotation({1, 0, 0, 0});
    Wheels[i]->SetVelocity(Vec3(0));
    Wheels[i]->SetSpin(Vec3(0));
  }
  ResetSpeed();
}

void Car::ApplyIceEffect() {
  // With no corner, with one, and with more.
  constexpr float Slowness[] = {10, 3, 1.5f};
  // Of a base speed of 5 this leaves 0.5, 1.7 or 3.3. The wheels turn as strongly as before.
  ModelSpeed = _baseModelSpeed / Slowness[std::min(_wheel.AmountOfSharpAngles, 2)];
}

void Car::ApplySlowEffect(float factor) {
  // A factor of 0.4 and a coefficient of 50 leave 0.7 of both speeds; from 100 on nothing is lost.
  float share = glm::mix(factor, 1.0f, std::clamp(_wheel.NonLinearCoef / 100, 0.0f, 1.0f));
  WheelsSpeed = _baseWheelsSpeed * share;
  ModelSpeed = _baseModelSpeed * share;
}

void Car::ResetSpeed() {
  WheelsSpeed = _baseWheelsSpeed;
  ModelSpeed = _baseModelSpeed;
}

void Car::Leap(Vec2 velocity) {
  // Rising at more than half the leap's speed counts as leaping already, so touching the same spot
  // again doesn't repeat it.
  if (!_isDriving || Model->Velocity().y > velocity.y / 2) return;
  Vec3 way = GetTransform().Rotation() * Vec3(velocity, 0);
  Model->SetVelocity(way);
  for (auto& wheel : Wheels) wheel->SetVelocity(way);
  _onLeap.OnNext();
}

Vec2 Car::Place() const { return Vec2(Model->GetTransform().LocalPosition()); }

float Car::Speed() const { return glm::length(Wheels[0]->Velocity()); }

// Holds from a tilt of about 78 degrees, so also for a car that stands on its nose or tail.
bool Car::IsOnItsBack() const { return Model->GetTransform().Up().y < 0.2f; }

}  // namespace minigames::racer
