/*
 * Fits the field of view to the screen in each frame and shifts the camera sideways when a finger
 * is lifted.
 */
#include "game/minigames/flick/looks/CameraMover.h"

#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::flick {

COMPONENT(CameraMover)

void CameraMover::Fields(engine::Fields& f) {
  f("Width", Width);
  f("Distance", Distance);
  f("FieldOfView", FieldOfView);
  f("MovePower", MovePower);
  f("MoveTime", MoveTime);
  f("RemoveTime", RemoveTime);
}

void CameraMover::OnUpdate() {
  Fit();
  auto* finger = The<Input>().PrimaryTouch();
  // While time stands still, a lifted finger gives no kick.
  if (finger && finger->Phase == PointerPhase::Released && The<Clock>().TimeScale() > 0)
    Kick(finger->Position - finger->PressPosition);
}

void CameraMover::Fit() {
  auto camera = Owner().GetComponent<Camera>();
  float height = Width / camera->Aspect();
  // At an aspect of 0.5 the width needs 25.6 degrees, so 26 stay; at 0.4 it needs about 32.
  camera->FieldOfView = std::max(FieldOfView, glm::degrees(2 * std::atan(height / 2 / Distance)));
}

// The camera looks along -z, so what goes to the right on the screen goes along -x.
void CameraMover::Kick(Vec2 way) {
  constexpr float Nothing = 1e-5f;
  float side = glm::length(way) < Nothing ? 0 : way.x / glm::length(way);
  KillTweens(&GetTransform());
  // It starts from where the camera is now but returns to the stored place, so quick swipes in a
  // row can't make it drift.
  Vec3 kicked = GetTransform().LocalPosition() - Vec3(side * MovePower, 0, 0);
  New<Sequence>()->Append(MoveLocalTo(this, kicked, MoveTime))->Append(MoveLocalTo(this, _startPosition, RemoveTime));
}

}  // namespace minigames::flick
