#pragma once

#include "engine/data/Fields.h"
#include "game/town/camera/ICameraControl.h"

namespace town::map {

// The camera's flights while a district is placed: when that starts, when a spot is picked, and when it stops.
struct DistrictCameraConfig {
  float StartDuration = 0;
  float StartDistance = 0;
  Vec3 StartPosition{0, 0, 0};
  float StopDuration = 0;
  float StopDistance = 0;
  float PlaceDuration = 0;
  float PlaceDistance = 0;

  void Fields(engine::Fields& f);
};

// Flies them. No touch cuts one short, and after each the player has the camera back.
class DistrictFocusLogic {
 public:
  DistrictFocusLogic(Ref<ICameraControl> cameraControl, const DistrictCameraConfig& config)
      : _camera(std::move(cameraControl)), _config(config) {}

  void FocusAtStartEdit() const;
  void FocusAtPlace(Vec3 point) const;
  void FocusAtStopEdit(Vec3 point) const;
  // A jump.
  void ResetCameraAtCancelEdit(Vec3 point) const;

 private:
  Ref<ICameraControl> _camera;
  DistrictCameraConfig _config;
};

}  // namespace town::map
