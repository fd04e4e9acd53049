/*
 * Draws the camera's mount towards the tower in each frame unless the game is idle, and passes its
 * height on to the shaders as a global value. Turning idle puts it back to the origin at once.
 */
#include "game/minigames/stack/effects/CameraMovement.h"

#include "engine/draw/PropertyValues.h"
#include "engine/math/Mix.h"
#include "engine/scene/Transform.h"
#include "engine/streams/Timers.h"

namespace minigames::stack {

using frame::GameState;

CameraMovement::CameraMovement(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, EveryFrame().Subscribe([this] {
    if (_ctx.GameState->Value() != GameState::Idle) Move();
  }));
  AddTo(this, _ctx.GameState->Subscribe([this](GameState state) {
    if (state == GameState::Idle) PutTo(Vec3(0));
  }));
}

void CameraMovement::Move() const {
  float seconds = The<Clock>().DeltaTime();
  Vec3 position = _ctx.CameraView->Position();
  // At 60 frames a second this covers 2/60 of the way that is left. The limit of 1 keeps a long
  // frame from overshooting the target.
  position = Mix(position, Vec3(0, _ctx.Variables->StackHeight->Value(), 0), std::min(seconds * LiftSpeed, 1.0f));
  Vec2 center = _ctx.Variables->StackCenter->Value();
  position = Mix(position, Vec3(center.x, position.y, center.y), std::min(seconds * FocusSpeed, 1.0f));
  PutTo(position);
}

void CameraMovement::PutTo(Vec3 position) const {
  static const PropertyId StackTop = "_StackTop";
  _ctx.CameraView->SetPosition(position);
  The<GlobalValues>().SetFloat(StackTop, position.y);
}

}  // namespace minigames::stack
