#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"

namespace ui::zorvik {

// Puts canvases that lie over everything before a camera for as long as it lasts: a camera sees only what is in its
// scene, and places can be compared only between canvases before the same one.
class CanvasesBeforeCamera {
 public:
  CanvasesBeforeCamera(const std::vector<Ref<Canvas>>& canvases, const Ref<Camera>& camera, int sortingLayer,
                       float distance) {
    for (auto& canvas : canvases) {
      if (!canvas) continue;
      canvas->SetCamera(camera);
      canvas->SetPlaneDistance(distance);
      _moved.emplace_back(canvas, std::exchange(canvas->SortingLayer, sortingLayer));
      canvas->SetMode(Canvas::Mode::Camera);
    }
  }

  ~CanvasesBeforeCamera() {
    for (auto& [canvas, sortingLayer] : _moved) {
      canvas->SortingLayer = sortingLayer;
      canvas->SetMode(Canvas::Mode::Overlay);
    }
  }

 private:
  std::vector<std::pair<Ref<Canvas>, int>> _moved;
};

}  // namespace ui::zorvik
