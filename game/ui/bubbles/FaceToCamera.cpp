#include "game/ui/bubbles/FaceToCamera.h"

#include "engine/draw/Camera.h"

namespace ui::bubbles {

COMPONENT(FaceToCamera)

void FaceToCamera::OnLateUpdate() {
  if (!_cameraTransform) {
    auto camera = Camera::Main();
    if (!camera) return;
    _cameraTransform = &camera->GetTransform();
  }
  // With the world's up it would lean at the sides of the picture.
  GetTransform().LookAt(_cameraTransform->Position(), _cameraTransform->Up());
}

}  // namespace ui::bubbles
