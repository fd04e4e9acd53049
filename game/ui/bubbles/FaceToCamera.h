#pragma once

#include "engine/scene/Transform.h"

namespace ui::bubbles {

// Turns its object's z towards the main camera. So what is moved along that z stays at its place in the picture.
class FaceToCamera final : public Component {
 public:
  void OnLateUpdate() override;

 private:
  Ref<Transform> _cameraTransform;
};

}  // namespace ui::bubbles
