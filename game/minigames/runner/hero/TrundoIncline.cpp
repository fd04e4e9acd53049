/*
 * Sets the body's rotation from the follower's turn and slope and from how fast the robot moves
 * sideways. Lean and yaw are eased; the slope is applied directly, because the follower itself
 * stays upright.
 */
#include "game/minigames/runner/hero/TrundoIncline.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/minigames/runner/PartOfGap.h"
#include "game/minigames/runner/hero/Follower.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(TrundoIncline)

void TrundoIncline::Fields(engine::Fields& f) {
  f("Hero", Hero);
  f("Lean", Lean);
  f("Yaw", Yaw);
}

void TrundoIncline::OnStart() {
  AddTo(this, Hero->Follower->Turned().Subscribe([this](TypeTurn turn) { _turn = turn; }));
}

void TrundoIncline::OnUpdate() {
  constexpr float Agility = 0.14f, MostYaw = 26;
  float seconds = The<Clock>().DeltaTime(), offset = Hero->GetTransform().LocalPosition().x;
  // Guards the division below. `_lastOffset` is still untouched, so the movement counts in the
  // next frame.
  if (seconds <= 0) return;
  float sideways = (offset - std::exchange(_lastOffset, offset)) / seconds;
  float lean = _turn == TypeTurn::Left ? Lean : _turn == TypeTurn::Right ? -Lean : 0;
  // At 2 units per second the yaw is 18 degrees; at 3 it would be 27 and is held at 26.
  Vec3 wanted{0, std::clamp(sideways * Yaw, -MostYaw, MostYaw), lean};
  _angles += (wanted - _angles) * PartOfGap(Agility, seconds);
  GetTransform().SetLocalRotation(FromEuler(_angles - Vec3(Hero->Follower->Slope(), 0, 0)));
}

}  // namespace minigames::runner
