#pragma once

#include "game/town/population/roads/VehiclesSpawnConfig.h"

namespace town::population {

class VehicleContainerView;

// The room that a vehicle needs where it is put down.
struct VehiclesOverlapConfig {
  // The layer of vehicles' colliders; all layers when empty.
  std::string Mask;
  // Half of its width, height and length.
  Vec3 BoxCastSize{1, 1, 1};

  void Fields(engine::Fields& f);
};

// How the camera comes to a bought vehicle, and then stays with it.
struct VehiclesFocusConfig {
  float Distance = 0;
  float TweenDuration = 0;
  float FollowSpeed = 0;
  // 0 for no limit.
  float FollowDuration = 0;

  void Fields(engine::Fields& f);
};

// Each vehicle's speed swings around that of all, so that they draw near and fall back but keep their order.
struct VehiclesMovementConfig {
  float Speed = 0;
  float SpeedChangeAmp = 0;
  // In radians per second.
  float SpeedChangeFreq = 0;

  void Fields(engine::Fields& f);
};

struct VehiclesRigConfig {
  float WheelsLookAheadDistance = 1;
  float WheelsSensitivity = 20;
  // The wheels are steered in one of so many frames.
  int ThrottleFrames = 5;

  void Fields(engine::Fields& f);
};

// The names of a model's children.
struct VehiclePartsConfig {
  std::string WheelFrontLeft = "WheelFrontLeft";
  std::string WheelFrontRight = "WheelFrontRight";

  void Fields(engine::Fields& f);
};

struct VehiclesConfig final : Object {
  Ref<VehicleContainerView> VehicleContainerTemplate;
  VehiclesSpawnConfig SpawnConfig;
  VehiclesOverlapConfig OverlapConfig;
  VehiclesFocusConfig FocusConfig;
  VehiclesMovementConfig MovementConfig;
  VehiclesRigConfig RigConfig;
  VehiclePartsConfig PartsConfig;

  void Fields(engine::Fields& f);
};

}  // namespace town::population
