#include "game/minigames/rhythm/player/InputHandler.h"

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/core/input/InputUtils.h"
#include "game/minigames/rhythm/pause/PauseMediator.h"

namespace minigames::rhythm {

COMPONENT(RaycastTarget)
COMPONENT(InputHandler)

void InputHandler::OnEnable() {
  AddUntilDisabled(The<PauseMediator>().Paused().Subscribe([this] { _isTracking = false; }));
}

void InputHandler::OnUpdate() {
  constexpr float Reach = 50;
  auto* finger = The<Input>().PrimaryTouch();
  if (finger && finger->Phase == PointerPhase::Pressed)
    _isTracking = !The<PauseMediator>().InPause() && !core::InputUtils::IsPointerOverUi(finger->Position);
  _isTracking &= finger && finger->IsDown();
  if (!_isTracking) return;
  auto hit = The<Colliders>().Cast(Camera::Main()->ScreenToRay(finger->Position), Reach);
  if (hit && hit->Collider->Owner().GetComponent<RaycastTarget>()) _positionChanged.OnNext(hit->Point.x);
}

}  // namespace minigames::rhythm
