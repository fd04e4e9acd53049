/*
 * Lists the vehicles' settings, each struct in a Fields of its own that hands engine::Fields a key
 * and the member it belongs to. The keys are strings spelled like the members, so renaming a
 * member in the header leaves its key as it was.
 */
#include "game/legacy/traffic/vehicles/VehiclesProvider.h"

#include "game/legacy/traffic/vehicles/VehicleView.h"

namespace legacy {

RECORD(VehiclesProvider)

void MovementConfig::Fields(engine::Fields& f) {
  f("MinSpeed", MinSpeed);
  f("MaxSpeed", MaxSpeed);
  f("MaximumAcceleration", MaximumAcceleration);
  f("ComfortableDeceleration", ComfortableDeceleration);
  f("MinimumGap", MinimumGap);
  f("SafeTimeHeadway", SafeTimeHeadway);
  f("HardestDeceleration", HardestDeceleration);
}

void ObstacleSensorConfig::Fields(engine::Fields& f) {
  f("Samples", Samples);
  f("Interval", Interval);
  f("Offset", Offset);
  f("Distance", Distance);
  f("Radius", Radius);
  f("VehicleObstacleLayer", VehicleObstacleLayer);
}

void VehicleRecycleConfig::Fields(engine::Fields& f) {
  f("InitialDesiredAmount", InitialDesiredAmount);
  f("DesiredAmount", DesiredAmount);
  f("Interval", Interval);
}

void VehicleRigConfig::Fields(engine::Fields& f) {
  f("WheelsDistanceAhead", WheelsDistanceAhead);
  f("WheelsSensitivity", WheelsSensitivity);
}

void VehiclesProvider::Fields(engine::Fields& f) {
  f("Roads", Roads);
  f("VehicleViewTemplate", VehicleViewTemplate);
  // Inside the struct this name means the member, not the type of the same name; the header
  // therefore writes the type as legacy::MovementConfig.
  f("MovementConfig", MovementConfig);
  f("RecycleConfig", RecycleConfig);
  f("SensorConfig", SensorConfig);
  f("RigConfig", RigConfig);
  f("CrossingsUpdateInterval", CrossingsUpdateInterval);
  f("PlaceSoundEvent", PlaceSoundEvent);
}

}  // namespace legacy
