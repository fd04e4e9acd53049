/*
 * Keeps a list of steering fingers and sends the x of the point that the last of them hits. Each
 * update adds touches, drops fingers that are gone or lifted, then casts one ray into the scene. A
 * pause empties the list and blocks additions.
 */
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
  AddUntilDisabled(The<PauseMediator>().Paused().Subscribe([this] { _fingers.clear(); }));
}

void InputHandler::OnUpdate() {
  constexpr float Reach = 50;
  auto& input = The<Input>();
  for (auto& pointer : input.Pointers()) {
    if (!The<PauseMediator>().InPause() && core::InputUtils::TouchesScene(pointer)) _fingers.push_back(pointer.Id);
  }
  // This must come before the lookup below, which dereferences the finger without a check.
  std::erase_if(_fingers, [&input](int id) {
    auto* finger = input.Find(id);
    return !finger || !finger->IsDown();
  });
  if (_fingers.empty()) return;
  auto hit = The<Colliders>().Cast(Camera::Main()->ScreenToRay(input.Find(_fingers.back())->Position), Reach);
  if (hit && hit->Collider->Owner().GetComponent<RaycastTarget>()) _positionChanged.OnNext(hit->Point.x);
}

}  // namespace minigames::rhythm
