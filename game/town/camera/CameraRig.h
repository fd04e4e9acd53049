#pragma once

#include "game/town/camera/CameraTransform.h"
#include "game/town/input/KeyboardInput.h"
#include "game/town/input/MultiTouchInput.h"

namespace town {

// What the camera's modes work with.
struct CameraRig {
  Ref<engine::Camera> Camera;
  Ref<CameraTransform> Transform;
  Ref<IMultiTouch> Touches;
  Ref<KeyboardInput> Keys;
  RectBoundsLogic DragBounds;
  ZoomBoundsLogic ZoomBounds;

  // The point that the camera looks at, as the world's x and z.
  Vec2 Focus() const { return {Transform->Position()->Value().x, Transform->Position()->Value().z}; }
  float Distance() const { return Transform->Distance()->Value(); }
};

}  // namespace town
