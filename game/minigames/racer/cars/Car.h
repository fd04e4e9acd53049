#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"
#include "game/minigames/racer/wheels/Wheel.h"

namespace engine {
class Body;
}

namespace minigames::racer {

class Driver;

// A car on two wheels that somebody draws. Its own x leads along the road. It stands still until it gets its first
// wheel, and may get another one at any time.
//
// The wheels turn about as fast as they can, and the body is pushed along its nose. It is so light that the push hardly
// helps: what the wheels are like decides how it gets on.
class Car final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnFixedUpdate() override;

  void SetWheels(const Wheel& wheel);
  const Wheel& CurrentWheel() const { return _wheel; }
  bool IsDriving() const { return _isDriving; }
  // Lets it roll to a stop, for good.
  void Stop();
  // Above the road, where it waits for its first wheel.
  void PutAtStart(float x);
  // On the road there, upright, and at rest. The wheels stay.
  void PutBack(Vec3 place);

  // Ice slows down what has no corners to grip it.
  void ApplyIceEffect();
  // Leaves so much of the speed to a straight line, and more to what bulges.
  void ApplySlowEffect(float factor);
  void ResetSpeed();
  // With this speed along the road and upwards, unless it is on its way up already.
  void Leap(Vec2 velocity);

  // Where its body is along the road, and how high above its lane's beginning.
  Vec2 Place() const;
  float Speed() const;
  // Whether its wheels are up and its driver is down.
  bool IsOnItsBack() const;

  // The body. What hits it hits its child objects' colliders.
  Ref<engine::Body> Model;
  std::vector<Ref<Transform>> WheelPoints;
  std::vector<Ref<engine::Body>> Wheels;
  // How strongly the wheels are turned, and how fast the body is pushed.
  float WheelsSpeed = 20, ModelSpeed = 5;
  // For a driver who is quicker or slower than the player.
  float SpeedCoef = 1;
  Ref<racer::Driver> Driver;
  // What its lines are drawn with.
  Color Ink;

  // It has fallen off the road.
  bool IsOutOfBounds = false;

  Observable<> OnWheelsSet() const { return _onWheelsSet; }
  Observable<> OnLeap() const { return _onLeap; }

 private:
  void TurnWheels();
  void HoldUpright();
  // Where the car has to go so that other wheels stand where these do, and not in the wall that these lean against.
  Vec2 WayToFit(const Wheel& wheel, bool isStuck) const;
  void FitWheels();
  // By how much it is turned, in radians and against the clock.
  float AngleOf(size_t wheel) const;

  Wheel _wheel;
  bool _isDriving = false, _isStopped = false;
  float _baseWheelsSpeed = 0, _baseModelSpeed = 0, _maxSpin = 0;
  // For so long its engine is off.
  float _settling = 0;
  Subject<> _onWheelsSet{this}, _onLeap{this};
};

}  // namespace minigames::racer
