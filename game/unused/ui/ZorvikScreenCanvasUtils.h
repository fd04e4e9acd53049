#pragma once

#include "engine/base/Ref.h"

namespace engine {
class Canvas;
}

namespace ui::zorvik {

class ZorvikScreen;

// Moves a screen between the canvas of the menus and one that a camera draws, as when something of the scene is to be
// seen before it. It stays where it is on the display.
namespace ZorvikScreenCanvasUtils {

// The one with the tag "MainCanvas", or nothing.
Ref<Canvas> MainCanvas();

void SendToCameraCanvas(const ZorvikScreen& screen, const Canvas& cameraCanvas);
void SendToOverlayCanvas(const ZorvikScreen& screen, const Canvas& cameraCanvas);

}  // namespace ZorvikScreenCanvasUtils

}  // namespace ui::zorvik
