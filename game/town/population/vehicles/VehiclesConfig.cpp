/*
 * Lists the fields of the vehicles' settings by key, section by section, with VehiclesConfig
 * nesting the rest. The keys are strings of their own, so renaming a member doesn't rename its
 * key.
 */
#include "game/town/population/vehicles/VehiclesConfig.h"

#include "game/town/population/vehicles/VehicleContainerView.h"

namespace town::population {

RECORD(VehiclesConfig)

void VehiclesOverlapConfig::Fields(engine::Fields& f) {
  f("Mask", Mask);
  f("BoxCastSize", BoxCastSize);
}

void VehiclesFocusConfig::Fields(engine::Fields& f) {
  f("Distance", Distance);
  f("TweenDuration", TweenDuration);
  f("FollowSpeed", FollowSpeed);
  f("FollowDuration", FollowDuration);
}

void VehiclesMovementConfig::Fields(engine::Fields& f) {
  f("Speed", Speed);
  // With a speed of 10 and 2 here, a vehicle goes between 8 and 12.
  f("SpeedChangeAmp", SpeedChangeAmp);
  f("SpeedChangeFreq", SpeedChangeFreq);
}

void VehiclesRigConfig::Fields(engine::Fields& f) {
  // Within this distance of a lane's end the wheels aren't turned further.
  f("WheelsLookAheadDistance", WheelsLookAheadDistance);
  f("WheelsSensitivity", WheelsSensitivity);
  // At 1 or less no frame is skipped.
  f("ThrottleFrames", ThrottleFrames);
}

void VehiclePartsConfig::Fields(engine::Fields& f) {
  f("WheelFrontLeft", WheelFrontLeft);
  f("WheelFrontRight", WheelFrontRight);
}

void VehiclesConfig::Fields(engine::Fields& f) {
  f("VehicleContainerTemplate", VehicleContainerTemplate);
  f("SpawnConfig", SpawnConfig);
  f("OverlapConfig", OverlapConfig);
  f("FocusConfig", FocusConfig);
  f("MovementConfig", MovementConfig);
  f("RigConfig", RigConfig);
  f("PartsConfig", PartsConfig);
}

}  // namespace town::population
