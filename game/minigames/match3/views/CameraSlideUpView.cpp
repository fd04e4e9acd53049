/*
 * Waits, and then moves the object along a curve to a fixed height in the world; x and z stay as
 * they were when the call came.
 */
#include "game/minigames/match3/views/CameraSlideUpView.h"

#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(CameraSlideUpView)

void CameraSlideUpView::Fields(engine::Fields& f) {
  f("Interval", Interval);
  f("Duration", Duration);
  f("Curve", Curve);
  f("EndPointY", EndPointY);
}

void CameraSlideUpView::SlideUp() {
  Vec3 end = GetTransform().Position();
  end.y = EndPointY;
  Begin()->AppendInterval(Interval)->Append(MoveTo(this, end, Duration)->SetEase(Curve));
}

}  // namespace match3
