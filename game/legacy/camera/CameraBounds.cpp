/*
 * Works out how the region map's camera is held within its limits. Zoom and drag answer with
 * forces that are 0 inside the inner limit and grow towards the outer one, and clipping planes are
 * mixed from two known distances. The functions only compute from their fields and arguments;
 * applying the forces is left to the caller.
 */
#include "game/legacy/camera/CameraBounds.h"

#include "engine/draw/Camera.h"
#include "game/core/ext/FloatRemapExtensions.h"

namespace legacy {

CameraDragBoundsSettings CameraDragBoundsSettings::For(const std::vector<std::string>& openedRegions) {
  // The farthest region comes first.
  static const std::array<std::pair<std::string_view, CameraDragBoundsSettings>, 3> ByRegion{{
      {"EAST2", {{0, 26}, 155, 145}},
      {"SOUTH2", {{40, 40}, 130, 120}},
      {"WEST2", {{40, 15}, 120, 110}},
  }};
  // The first match wins: with WEST2 and EAST2 both opened, the settings of EAST2 are used,
  // whatever the order in `openedRegions`.
  for (auto& [region, settings] : ByRegion) {
    if (std::ranges::find(openedRegions, region) != openedRegions.end()) return settings;
  }
  return {{5, 5}, 120, 87};
}

float CameraZoomBounds::GetForce(float distance) const {
  if (distance >= MinZoomInner) return -RemapTo01(distance, MinZoomInner, MinZoomOuter);
  if (distance <= MaxZoomInner) return RemapTo01(distance, MaxZoomInner, MaxZoomOuter);
  return 0;
}

float CameraZoomBounds::GetStep(float distance) const {
  float force = GetForce(distance);
  // The sign picks the side. With a limit from 600 to 700 and a slowdown of 20, a distance of 650
  // has the force -0.5 and the step -10, which brings the camera closer.
  return force * (force < 0 ? MinZoomSlowdown : MaxZoomSlowdown);
}

float CameraZoomBounds::ClampZoom(float distance) const {
  constexpr float ClampThreshold = 0.1f;
  // Stays 0.1 short of both outer limits. These must be at least 0.2 apart, as `std::clamp` needs
  // its lower bound not to exceed the upper.
  return std::clamp(distance, MaxZoomOuter + ClampThreshold, MinZoomOuter - ClampThreshold);
}

void CameraZoomBounds::Fields(engine::Fields& f) {
  f("MaxZoomInner", MaxZoomInner);
  f("MaxZoomOuter", MaxZoomOuter);
  f("MinZoomInner", MinZoomInner);
  f("MinZoomOuter", MinZoomOuter);
  f("MaxZoomSlowdown", MaxZoomSlowdown);
  f("MinZoomSlowdown", MinZoomSlowdown);
  f("StartZoomThreshold", StartZoomThreshold);
}

float CameraDragBounds::GetForceScale(Vec2 position, float distance) const {
  float inner = Remap(distance, MaxZoom, MinZoom, Settings.InnerRadiusOnMaxZoom, Settings.InnerRadiusOnMinZoom);
  // With a radius of 100 and a width of 20, a point 110 from the origin gives 0.5, and one at 140
  // gives 2.
  return std::max(0.0f, (glm::distance(position, Settings.Origin) - inner) / BoundsWidth);
}

Vec2 CameraDragBounds::GetForce(Vec2 position, float distance) const {
  float scale = GetForceScale(position, distance);
  // The check also keeps `normalize` from a zero vector, as the scale is 0 at the origin itself.
  return scale > 0 ? glm::normalize(Settings.Origin - position) * scale * ForceScale : Vec2(0);
}

void CameraDragBounds::Fields(engine::Fields& f) {
  f("MinZoom", MinZoom);
  f("MaxZoom", MaxZoom);
  f("BoundsWidth", BoundsWidth);
  f("ForceScale", ForceScale);
}

void CameraClipBounds::UpdateClipping(Camera& camera, float distance) const {
  // The share is 0 at `MaxZoom` and 1 at `MinZoom`, so the two must differ. It isn't limited to
  // that range, which is why the planes are clamped below.
  Vec2 clipping = Mix(MaxZoomClipping, MinZoomClipping, (distance - MaxZoom) / (MinZoom - MaxZoom));
  camera.NearClip = std::clamp(clipping.x, 10.0f, 1000.0f);
  camera.FarClip = std::clamp(clipping.y, 20.0f, 3000.0f);
}

void CameraClipBounds::Fields(engine::Fields& f) {
  f("MinZoom", MinZoom);
  f("MaxZoom", MaxZoom);
  f("MinZoomClipping", MinZoomClipping);
  f("MaxZoomClipping", MaxZoomClipping);
}

}  // namespace legacy
