#pragma once

#include "engine/scene/Layers.h"

namespace engine {
class Fields;
class SceneObject;
}  // namespace engine

namespace legacy {

class VehicleView;

// How vehicles drive. Speeds are units a second, but they change by the frame.
struct MovementConfig {
  // Each driver has a speed of their own between these.
  float MinSpeed = 10, MaxSpeed = 10;
  float MaximumAcceleration = 0.05f;
  float ComfortableDeceleration = 800;
  // From a vehicle's bumper to what it stops for, and how many seconds it stays behind what drives.
  float MinimumGap = 2;
  float SafeTimeHeadway = 1;
  // What comes down so close before a vehicle that it would have to brake harder than that, in units per second
  // squared, is passed: a light that has just turned red.
  float HardestDeceleration = 10;

  void Fields(engine::Fields& f);
};

// Balls that roll along a vehicle's way, one after the other, until one touches something.
struct ObstacleSensorConfig {
  int Samples = 0;
  // From the start of one to that of the next, and from the middle of the vehicle to the first.
  float Interval = 0, Offset = 0;
  float Distance = 0, Radius = 0;
  LayerMask VehicleObstacleLayer;

  // From the middle of the vehicle to where a ball begins.
  float StartOf(int ball) const { return Interval * float(ball) + Offset; }
  // A ball meets nothing that is farther from where it begins.
  float Reach() const { return Distance + Radius; }

  void Fields(engine::Fields& f);
};

// How many vehicles are on the roads.
struct VehicleRecycleConfig {
  // At the start.
  int InitialDesiredAmount = 0;
  // While there are fewer, one that waits comes back after so many seconds.
  int DesiredAmount = 0;
  float Interval = 1;

  void Fields(engine::Fields& f);
};

struct VehicleRigConfig {
  // The front wheels point to where the road leads after so many units, and get there the sooner, the higher this is.
  float WheelsDistanceAhead = 0;
  float WheelsSensitivity = 20;

  void Fields(engine::Fields& f);
};

struct VehiclesProvider final : Object {
  // All regions' lanes, with what stands on them.
  Ref<SceneObject> Roads;
  Ref<VehicleView> VehicleViewTemplate;
  legacy::MovementConfig MovementConfig;
  VehicleRecycleConfig RecycleConfig;
  ObstacleSensorConfig SensorConfig;
  VehicleRigConfig RigConfig;
  // Seconds between two looks at the zebras.
  float CrossingsUpdateInterval = 1;
  // Is heard when the camera has gone to a vehicle.
  std::string PlaceSoundEvent;

  void Fields(engine::Fields& f);
};

}  // namespace legacy
