#pragma once

#include "engine/math/Vector.h"

namespace engine {
class Camera;
class Canvas;
}  // namespace engine

namespace core {

// Where a point of the world is seen on a canvas that fills the screen, counted from its middle.
Vec2 PlaceOnCanvas(const Canvas& canvas, const Camera& camera, Vec3 worldPoint);

}  // namespace core
