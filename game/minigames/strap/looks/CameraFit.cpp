/*
 * Sets the field of view anew in each update, so it follows a change of the screen's shape.
 */
#include "game/minigames/strap/looks/CameraFit.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::strap {

COMPONENT(CameraFit)

void CameraFit::Fields(engine::Fields& f) {
  f("Width", Width);
  f("Height", Height);
  f("Distance", Distance);
}

void CameraFit::OnUpdate() {
  auto camera = Owner().GetComponent<Camera>();
  // At an aspect of 0.5, a width of 3.6 needs a height of 7.2, more than 6.2, which gives about
  // 39.6 degrees.
  float height = std::max(Height, Width / camera->Aspect());
  camera->FieldOfView = glm::degrees(2 * std::atan(height / 2 / Distance));
}

}  // namespace minigames::strap
