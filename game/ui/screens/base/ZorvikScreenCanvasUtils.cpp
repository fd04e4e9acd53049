/*
 * Moves a screen between the main canvas and a canvas that a camera draws. Both directions share
 * one path: the main canvas borrows the other's camera and sorting layer, the screen gets its new
 * parent, and the main canvas returns to overlay mode.
 */
#include "game/ui/screens/base/ZorvikScreenCanvasUtils.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/ui/screens/base/ZorvikScreen.h"

namespace ui::screens::ZorvikScreenCanvasUtils {

namespace {

// Places can be compared only while both canvases lie before the same camera.
void Move(const ZorvikScreen& screen, Transform& target, Canvas& mainCanvas, const Canvas& cameraCanvas) {
  auto camera = cameraCanvas.Viewer();
  int sortingLayer = std::exchange(mainCanvas.SortingLayer, cameraCanvas.SortingLayer);
  mainCanvas.SetCamera(camera);
  // One unit beyond the near plane: a near clip of 0.3 puts the canvas at 1.3, where the camera
  // still draws it.
  mainCanvas.SetPlaneDistance(camera->NearClip + 1);
  mainCanvas.SetMode(Canvas::Mode::Camera);
  screen.GetTransform().SetParent(&target);
  mainCanvas.SortingLayer = sortingLayer;
  mainCanvas.SetMode(Canvas::Mode::Overlay);
}

}  // namespace

Ref<Canvas> MainCanvas() {
  auto object = The<World>().FindTagged("MainCanvas");
  return object ? object->GetComponent<Canvas>() : nullptr;
}

void SendToCameraCanvas(const ZorvikScreen& screen, const Canvas& cameraCanvas) {
  Move(screen, cameraCanvas.GetTransform(), *MainCanvas(), cameraCanvas);
}

void SendToOverlayCanvas(const ZorvikScreen& screen, const Canvas& cameraCanvas) {
  auto mainCanvas = MainCanvas();
  Move(screen, mainCanvas->GetTransform(), *mainCanvas, cameraCanvas);
}

}  // namespace ui::screens::ZorvikScreenCanvasUtils
