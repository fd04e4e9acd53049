#pragma once

#include "game/legacy/camera/CameraDragBoundsSettings.h"

namespace engine {
class Camera;
class Fields;
}  // namespace engine

// Where the region map's camera may be. As always on this map, names follow the zoom: at `MaxZoom` the camera is
// closest.
namespace legacy {

// The distances that the player can go to. From the inner to the outer ones the way gets harder.
struct CameraZoomBounds {
  float MaxZoomInner = 0, MaxZoomOuter = 0;
  float MinZoomInner = 0, MinZoomOuter = 0;
  // How far the outer ones draw the camera back in a frame.
  float MaxZoomSlowdown = 0, MinZoomSlowdown = 0;
  // By how many pixels two fingers must spread in a frame.
  float StartZoomThreshold = 0;

  // Back to where the camera may stay: 0 there, 1 at the closest distance and -1 at the farthest.
  float GetForce(float distance) const;
  // What that comes to in a frame.
  float GetStep(float distance) const;
  float ClampZoom(float distance) const;

  void Fields(engine::Fields& f);
};

// The circle of ground that can be looked at, which grows as the camera rises.
struct CameraDragBounds {
  // The distances for which the settings have a radius.
  float MinZoom = 0, MaxZoom = 0;
  // How much farther the map can be pulled, against a growing resistance.
  float BoundsWidth = 1;
  // How far the end of that draws the camera back in a frame.
  float ForceScale = 0;
  CameraDragBoundsSettings Settings;

  // The player's loss: nothing within the circle, everything at the end of the way, and more beyond.
  float GetForceScale(Vec2 position, float distance) const;
  // The way back in a frame.
  Vec2 GetForce(Vec2 position, float distance) const;

  void Fields(engine::Fields& f);
};

// The clipping planes that fit two distances, and by that all others.
struct CameraClipBounds {
  float MinZoom = 1, MaxZoom = 0;
  Vec2 MinZoomClipping{0, 0}, MaxZoomClipping{0, 0};

  void UpdateClipping(Camera& camera, float distance) const;

  void Fields(engine::Fields& f);
};

}  // namespace legacy
