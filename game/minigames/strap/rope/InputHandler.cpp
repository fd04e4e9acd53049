#include "game/minigames/strap/rope/InputHandler.h"

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/math/Ray.h"
#include "engine/streams/Timers.h"
#include "game/core/input/InputUtils.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Borders.h"

namespace minigames::strap {

InputHandler::InputHandler(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, EveryFrame().Subscribe([this] { FollowFinger(); }));
  // At once, before anything lies over the game.
  AddTo(this, _ctx.InPause->Changes().Subscribe([this] { LetGo(false); }));
}

void InputHandler::FollowFinger() {
  if (!_ctx.Builder || _ctx.InPause->Value()) return;
  auto& input = The<Input>();
  if (_last) {
    auto* finger = input.Find(_finger);
    if (!finger) return LetGo(false);
    Lead(*finger);
    if (!finger->IsDown()) LetGo(finger->Phase == PointerPhase::Released);
  }
  for (auto& finger : input.Pointers()) {
    if (_ctx.Builder->InHand()) return;
    if (!core::InputUtils::TouchesScene(finger)) continue;
    // One without tape may merely rest there, as when it holds the phone.
    LetGo(false);
    _finger = finger.Id;
    Lead(finger);
  }
}

void InputHandler::Lead(const Pointer& finger) {
  // A quick finger may cross the whole frame from one picture to the next.
  constexpr float Step = 0.1f;
  auto point = MeetPlane(Camera::Main()->ScreenToRay(finger.Position), _ctx.Builder->Borders->Plane());
  if (!point) return;
  if (finger.Phase == PointerPhase::Pressed) {
    _last = point;
    return _ctx.Builder->Begin(*point);
  }
  if (!_last) return;
  Vec2 from = *std::exchange(_last, point);
  int steps = std::max(int(std::ceil(glm::distance(from, *point) / Step)), 1);
  for (int i = 1; i <= steps; ++i) _ctx.Builder->Move(glm::mix(from, *point, float(i) / float(steps)));
}

void InputHandler::LetGo(bool isMeant) {
  if (!std::exchange(_last, {})) return;
  isMeant ? _ctx.Builder->Drop() : _ctx.Builder->ReleaseRope();
}

}  // namespace minigames::strap
