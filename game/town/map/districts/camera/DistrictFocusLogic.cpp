/*
 * Turns each moment of a district's edit into one camera flight, made of a point, a distance and a
 * duration. Only the flight at the start takes its point from the config; for the others the
 * caller gives it.
 */
#include "game/town/map/districts/camera/DistrictFocusLogic.h"

namespace town::map {

void DistrictCameraConfig::Fields(engine::Fields& f) {
  f("StartDuration", StartDuration);
  f("StartDistance", StartDistance);
  f("StartPosition", StartPosition);
  f("StopDuration", StopDuration);
  f("StopDistance", StopDistance);
  f("PlaceDuration", PlaceDuration);
  f("PlaceDistance", PlaceDistance);
}

void DistrictFocusLogic::FocusAtStartEdit() const {
  _camera->Fly({_config.StartPosition, _config.StartDistance, _config.StartDuration});
}

void DistrictFocusLogic::FocusAtPlace(Vec3 point) const {
  _camera->Fly({point, _config.PlaceDistance, _config.PlaceDuration});
}

void DistrictFocusLogic::FocusAtStopEdit(Vec3 point) const {
  _camera->Fly({point, _config.StopDistance, _config.StopDuration});
}

// The duration of 0 makes it a jump, to the same distance as after a finished edit.
void DistrictFocusLogic::ResetCameraAtCancelEdit(Vec3 point) const { _camera->Fly({point, _config.StopDistance, 0}); }

}  // namespace town::map
