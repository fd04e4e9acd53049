#pragma once

#include "engine/math/Bounds.h"
#include "game/legacy/traffic/vehicles/IntelligentDriverModel.h"
#include "game/legacy/traffic/vehicles/VehiclePath.h"

namespace legacy {

class ObstacleView;
class VehicleView;
struct VehiclesProvider;

// A vehicle on its way. It follows its lanes, keeps its distance and steers its front wheels.
class VehicleUnitEntity final : public Object {
 public:
  struct Ctx {
    Ref<VehiclesProvider> Provider;
    Ref<VehicleView> View;
    legacy::Route Route;
    // Along the first path of the route.
    float InitialDistance = 0;
    float InitialSpeed = 0;
  };

  explicit VehicleUnitEntity(Ctx ctx);

  const Ref<VehicleView>& View() const { return _ctx.View; }
  float Speed() const { return _speed; }

  // In each frame. Answers whether the way goes on.
  bool Drive(float seconds);
  // In each even step: looks for what is in the way.
  void Look(float seconds);

 private:
  float GetDeltaSpeed() const;
  void UpdateTransform();
  void SteerWheels(float seconds);
  // In a queue, there is nothing new to see.
  bool StandsInLine() const;
  // Around all that may be in the way.
  Bounds FindAhead();
  Ref<ObstacleView> FindObstacle();
  bool WaitsForThis(const ObstacleView& obstacle) const;
  bool CanStopFor(const ObstacleView& obstacle) const;
  float GapTo(const ObstacleView& obstacle) const;

  Ctx _ctx;
  IntelligentDriverModel _driver;
  VehiclePath _path;
  float _speed;
  float _desiredSpeed;
  // Of the balls that look for obstacles.
  std::vector<Vec3> _starts;
  // Both or neither.
  Ref<Transform> _leftWheel, _rightWheel;
};

}  // namespace legacy
