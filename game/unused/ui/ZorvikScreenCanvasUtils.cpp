/*
 * Gives a screen a new parent, either the main canvas or a camera's. Both directions need an
 * object tagged "MainCanvas" with a canvas, as its result is dereferenced unchecked.
 */
#include "game/unused/ui/ZorvikScreenCanvasUtils.h"

#include "engine/scene/World.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/snapshot/CanvasesBeforeCamera.h"

namespace ui::zorvik::ZorvikScreenCanvasUtils {

namespace {

void Move(const ZorvikScreen& screen, Transform& target, Canvas& mainCanvas, const Canvas& cameraCanvas) {
  auto camera = cameraCanvas.Viewer();
  // It lives until the function returns and so spans the change of parent below. NearClip + 1 lies
  // just beyond the near plane, before which the camera draws nothing.
  CanvasesBeforeCamera comparable({&mainCanvas}, camera, cameraCanvas.SortingLayer, camera->NearClip + 1);
  screen.GetTransform().SetParent(&target);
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

}  // namespace ui::zorvik::ZorvikScreenCanvasUtils
