/*
 * Works out the vertical field of view again on each update, so that a change of the window's
 * shape is followed at once.
 */
#include "game/minigames/merge/display/CameraView.h"

#include "engine/draw/Camera.h"
#include "game/ui/town-common/WideScreenView.h"

namespace minigames::merge {

COMPONENT(CameraView)

void CameraView::Fields(engine::Fields& f) {
  f("FieldOfView", FieldOfView);
  f("LeastAspect", LeastAspect);
  f("WideFieldOfView", WideFieldOfView);
}

void CameraView::OnAwake() {
  _camera = Owner().GetOrAddComponent<engine::Camera>();
  Fit();
}

void CameraView::Fit() {
  float usual = std::tan(glm::radians(ui::town::WideScreenView::IsScreenWide() ? WideFieldOfView : FieldOfView) / 2);
  // What is seen grows with the tangent of half the angle, not with the angle. At an aspect of
  // 0.23 and a LeastAspect of 0.46 the tangent doubles, so the width stays the same. A wider
  // window changes nothing.
  float needed = usual * std::max(1.0f, LeastAspect / _camera->Aspect());
  _camera->FieldOfView = glm::degrees(2 * std::atan(needed));
}

}  // namespace minigames::merge
