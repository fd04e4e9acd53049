#pragma once

#include "engine/collide/Colliders.h"
#include "engine/draw/Camera.h"
#include "game/core/entity/IContent.h"
#include "game/core/input/IInteractable.h"

namespace core {

// Finds what can be touched at a point of the screen, always through the same camera.
class InteractableFinder {
 public:
  // Takes the main camera when no content is given, and all layers when none is named. Without a camera it fails in the
  // name of its owner.
  InteractableFinder(std::string_view owner, const Ref<IContent<Camera>>& cameraContent, std::string_view layer,
                     int bufferSize);

  // Nearest first.
  std::vector<Ref<IInteractable>> FindAt(Vec2 screenPos);

 private:
  Ref<Camera> _camera;
  LayerMask _mask;
  std::vector<RayHit> _hits;
};

}  // namespace core
