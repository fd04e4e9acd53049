#pragma once

#include "engine/data/Fields.h"

namespace engine {
class Camera;
}

namespace town {

// How the camera answers to the player. Lengths on the screen are pixels.
struct NavigationConfig {
  // How far a finger must go before the ground follows it.
  float DragThreshold = 0;
  // How fast the view returns from the end of the padding, in units a second.
  float DragSpringStrength = 0;
  // The share of a glide that is lost in a second.
  float DragInertiaSlowdown = 0;
  // The least step on the ground, in a drag's last frame, that leaves a glide behind.
  float DragInertiaThreshold = 0;
  float ZoomSpringStrength = 0;
  // By how much two fingers must change their distance before they zoom.
  float PitchZoomThreshold = 0;
  // In units a frame.
  float KeyboardZoomSpeed = 0;
  // A notch of the wheel is a pinch that spreads the fingers so many times, and is mostly through in so many seconds.
  float WheelZoomRatio = 1;
  float WheelZoomTime = 0;

  void Fields(engine::Fields& f);
};

struct ClippingConfig {
  // Room before the nearest ground in the picture, and behind the farthest.
  float NearOffset = 0;
  float FarOffset = 0;
  // Where haze begins and where it hides all, in multiples of the camera's distance.
  float HazeStart = 0;
  float HazeEnd = 0;

  void Fields(engine::Fields& f);
};

struct DragBoundsConfig {
  // How far the view can be pulled beyond the camera's rectangle, against a growing resistance.
  float Padding = 1;

  void Fields(engine::Fields& f);
};

struct ZoomBoundsConfig {
  float MinDist = 0;
  float MaxDist = 0;
  float PaddingAtMinDist = 1;
  float PaddingAtMaxDist = 1;

  float OuterMin() const { return MinDist - PaddingAtMinDist; }
  float OuterMax() const { return MaxDist + PaddingAtMaxDist; }

  void Fields(engine::Fields& f);
};

namespace CameraPresetNames {
inline constexpr auto Tovnik = "Tovnik";
inline constexpr auto DistrictEdit = "DistrictEdit";
}  // namespace CameraPresetNames

// The limits of the view in one situation.
struct CameraPresetConfig final : Object {
  std::string Name;
  town::ClippingConfig ClippingConfig;
  town::DragBoundsConfig DragBoundsConfig;
  town::ZoomBoundsConfig ZoomBoundsConfig;

  void Fields(engine::Fields& f);
};

struct CullingConfig {
  // The layer that is still drawn while the map is not; all when it is empty.
  std::string UiMask;

  void Fields(engine::Fields& f);
};

struct CameraConfig final : Object {
  // It must look downwards, and never up to the horizon.
  Ref<Camera> CameraTemplate;
  town::NavigationConfig NavigationConfig;
  town::CullingConfig CullingConfig;
  // One for each of the `CameraPresetNames`.
  std::vector<Ref<CameraPresetConfig>> Presets;

  void Fields(engine::Fields& f);
};

}  // namespace town
