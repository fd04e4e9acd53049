/*
 * Keeps a target x within the borders and covers part of the way there each update. The speed
 * reached sets the lean. The target starts at her own place, so she stands still until a finger
 * points.
 */
#include "game/minigames/rhythm/player/PlayerMover.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/minigames/rhythm/player/InputHandler.h"

namespace minigames::rhythm {

COMPONENT(PlayerMover)

void PlayerMover::Fields(engine::Fields& f) {
  f("InputHandler", InputHandler);
  f("Left", Left);
  f("Right", Right);
  f("Figure", Figure);
  f("Lean", Lean);
}

void PlayerMover::OnEnable() {
  _target = GetTransform().Position().x;
  AddUntilDisabled(InputHandler->PositionChanged().Subscribe([this](float x) { Move(x); }));
}

void PlayerMover::Move(float x) {
  auto [low, high] = std::minmax({Left->Position().x, Right->Position().x});
  _target = std::clamp(x, low, high);
}

void PlayerMover::OnUpdate() {
  constexpr float HalvesPerSecond = 60, MostLean = 13, LeanAgility = 14;
  float seconds = The<Clock>().DeltaTime();
  if (seconds <= 0) return;
  Vec3 place = GetTransform().Position();
  // The gap halves 60 times a second at any frame rate: 1/60 second leaves a half of it, 1/30 a
  // quarter.
  float way = (_target - place.x) * (1 - std::exp2(-HalvesPerSecond * seconds));
  place.x += way;
  GetTransform().SetPosition(place);

  float lean = std::clamp(-way / seconds * Lean, -MostLean, MostLean);
  Vec3 angles = Figure->LocalAngles();
  // An angle read as 350 counts as -10, so she doesn't turn the long way round.
  angles.z = std::lerp(lean, std::remainder(angles.z, 360.0f), std::exp(-LeanAgility * seconds));
  Figure->SetLocalAngles(angles);
}

}  // namespace minigames::rhythm
