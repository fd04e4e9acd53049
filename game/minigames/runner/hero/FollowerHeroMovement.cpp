/*
 * Moves the camera's target sideways with the robot and eases the shot's offset towards a goal.
 * Changes in the number of boxes shift that goal and set the speed, while `OnUpdate` does the
 * moving. The goal starts from the offset the shot has in `OnStart`.
 */
#include "game/minigames/runner/hero/FollowerHeroMovement.h"

#include "engine/frame/Clock.h"
#include "engine/math/StepTowards.h"
#include "engine/scene/Register.h"
#include "game/minigames/runner/backpack/BoxPicker.h"

namespace minigames::runner {

COMPONENT(FollowerHeroMovement)

void FollowerHeroMovement::Fields(engine::Fields& f) {
  f("Hero", Hero);
  f("BoxPicker", BoxPicker);
  f("Shot", Shot);
  f("HorizontalClamp", HorizontalClamp);
}

void FollowerHeroMovement::OnStart() {
  _followOffset = Shot->FollowOffset;
  AddTo(this, BoxPicker->Updated().Subscribe([this] { UpdateUpPosition(); }));
}

void FollowerHeroMovement::OnUpdate() {
  float offset = std::clamp(Hero->LocalPosition().x / 2, -HorizontalClamp, HorizontalClamp);
  GetTransform().SetLocalPosition({offset, GetTransform().LocalPosition().y, 0});
  Shot->FollowOffset = StepTowards(Shot->FollowOffset, _followOffset, _speedUp * The<Clock>().DeltaTime());
}

// It climbs slowly, and drops the faster the more boxes were lost.
void FollowerHeroMovement::UpdateUpPosition() {
  constexpr Vec3 StepPerBox{0, 0.02f, -0.03f};
  // Works on the difference since the last call. Three new boxes raise the goal by 0.06 and move
  // it back by 0.09; four lost ones lower it at 0.75 * 4 = 3 units per second.
  int boxes = int(BoxPicker->List().size()), change = boxes - std::exchange(_currentBox, boxes);
  _speedUp = change > 0 ? 0.5f : 0.75f * float(-change);
  _followOffset += StepPerBox * float(change);
}

}  // namespace minigames::runner
