/*
 * Names the members of the camera's settings for the engine, so that they can be filled from a
 * config asset. CameraConfig is the root; the other structs are reached through its Fields and
 * those of its presets.
 */
#include "game/town/camera/CameraConfig.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Register.h"

namespace town {

// Only the two types that derive from Object are registered; the rest are plain values inside
// them.
RECORD(CameraConfig)
RECORD(CameraPresetConfig)

void NavigationConfig::Fields(engine::Fields& f) {
  f("DragThreshold", DragThreshold);
  f("DragSpringStrength", DragSpringStrength);
  f("DragInertiaSlowdown", DragInertiaSlowdown);
  f("DragInertiaThreshold", DragInertiaThreshold);
  f("ZoomSpringStrength", ZoomSpringStrength);
  f("PitchZoomThreshold", PitchZoomThreshold);
  f("KeyboardZoomSpeed", KeyboardZoomSpeed);
  f("WheelZoomRatio", WheelZoomRatio);
  f("WheelZoomTime", WheelZoomTime);
}

void ClippingConfig::Fields(engine::Fields& f) {
  f("NearOffset", NearOffset);
  f("FarOffset", FarOffset);
  f("HazeStart", HazeStart);
  f("HazeEnd", HazeEnd);
}

void DragBoundsConfig::Fields(engine::Fields& f) { f("Padding", Padding); }

// The outer limits are not stored but worked out: MinDist 100 with a padding of 20 gives an
// OuterMin of 80.
void ZoomBoundsConfig::Fields(engine::Fields& f) {
  f("MinDist", MinDist);
  f("MaxDist", MaxDist);
  f("PaddingAtMinDist", PaddingAtMinDist);
  f("PaddingAtMaxDist", PaddingAtMaxDist);
}

void CameraPresetConfig::Fields(engine::Fields& f) {
  // CameraPresetLogic finds a preset by this name, and switching to a name that no preset bears
  // throws.
  f("Name", Name);
  f("ClippingConfig", ClippingConfig);
  f("DragBoundsConfig", DragBoundsConfig);
  f("ZoomBoundsConfig", ZoomBoundsConfig);
}

void CullingConfig::Fields(engine::Fields& f) { f("UiMask", UiMask); }

void CameraConfig::Fields(engine::Fields& f) {
  f("CameraTemplate", CameraTemplate);
  f("NavigationConfig", NavigationConfig);
  f("CullingConfig", CullingConfig);
  f("Presets", Presets);
}

}  // namespace town
