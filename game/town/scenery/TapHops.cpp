/*
 * Follows the primary touch from press to end. A press looks for a Rubber and squashes it; after
 * that the touch ends it once, with Hop for a tap or Release for a slip or cancel. _touched holds
 * the Rubber in between and is empty otherwise.
 */
#include "game/town/scenery/TapHops.h"

#include "engine/canvas/Canvases.h"
#include "engine/collide/Colliders.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/town/scenery/Rubber.h"

namespace town::scenery {

COMPONENT(TapHops)

namespace {

// How far a finger may slip in a tap, as a part of the screen's height.
constexpr float Slip = 0.015f;

// A canvas under the finger hides the scene behind it. A collider without a Rubber counts as no
// touch.
Ref<Rubber> FindTouched(Vec2 point) {
  auto camera = Camera::Main();
  if (!camera || The<Canvases>().FindTouched(point)) return {};
  auto hit = The<Colliders>().Cast(camera->ScreenToRay(point));
  return hit ? hit->Collider->Owner().GetComponent<Rubber>() : nullptr;
}

}  // namespace

void TapHops::OnUpdate() {
  auto* finger = The<Input>().PrimaryTouch();
  if (!finger) return;
  if (finger->Phase == PointerPhase::Pressed) {
    _touched = FindTouched(finger->Position);
    if (_touched) _touched->Press();
  }
  if (!_touched) return;

  // On a screen 2000 high the finger may slip by 30. Slipping is checked before the release, so a
  // drag never ends in a hop.
  bool hasSlipped = glm::distance(finger->Position, finger->PressPosition) > Slip * float(The<Screen>().Height());
  if (finger->Phase == PointerPhase::Canceled || hasSlipped) {
    std::exchange(_touched, nullptr)->Release();
  } else if (finger->Phase == PointerPhase::Released) {
    std::exchange(_touched, nullptr)->Hop();
  }
}

}  // namespace town::scenery
