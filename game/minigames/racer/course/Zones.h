#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace engine {
class Collider;
class Trigger;
}  // namespace engine

namespace minigames::racer {

class Car;

// The car that a collider belongs to, if it does.
Ref<Car> CarOf(const Ref<engine::Collider>& collider);

// A place on the road that does something to the cars in it. Its object has a `Trigger`.
class Zone : public Component {
 public:
  void OnStart() override;
  void OnFixedUpdate() override;

 protected:
  // In each step, and when a part of the car has left.
  virtual void ApplyEffect(Car& car) = 0;
  virtual void DisposeEffect(Car& car) = 0;

 private:
  Ref<engine::Trigger> _trigger;
};

class IceZone final : public Zone {
  void ApplyEffect(Car& car) override;
  void DisposeEffect(Car& car) override;
};

// Mud.
class SlowZone final : public Zone {
 public:
  void Fields(engine::Fields& f) override;

  // What it leaves of the speed of a wheel that is as straight as a stick.
  float Factor = 0.5f;

 private:
  void ApplyEffect(Car& car) override;
  void DisposeEffect(Car& car) override;
};

// Throws cars that come onto it.
class SpringZone final : public Component {
 public:
  void OnStart() override;
};

// Tells when a car has come as far as its object.
class Finish final : public Component {
 public:
  void OnStart() override;

  Observable<> Reached() const { return _reached; }

 private:
  Subject<> _reached{this};
};

// Where cars end up that have left the road.
class OutOfBounds final : public Component {
 public:
  void OnStart() override;
};

}  // namespace minigames::racer
