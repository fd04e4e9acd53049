/*
 * Moves the viewport's middle to zero and scales: 0.75 across a canvas 200 wide gives 50.
 */
#include "game/core/view/PlaceOnCanvas.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/draw/Camera.h"

namespace core {

Vec2 PlaceOnCanvas(const Canvas& canvas, const Camera& camera, Vec3 worldPoint) {
  return RectOf(canvas).Size() * (Vec2(camera.WorldToViewport(worldPoint)) - 0.5f);
}

}  // namespace core
