/*
 * Eases the robot's sideways offset towards a goal, which is either a finger's place on the screen
 * or the offset given to `DriveTo`. The latter goes first and is not taken back, so steering has
 * ended for good after that call, even if `CanMove` is set again.
 */
#include "game/minigames/runner/hero/HorizontalMovementHero.h"

#include "engine/draw/Screen.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Register.h"
#include "game/core/input/InputUtils.h"
#include "game/minigames/runner/PartOfGap.h"

namespace minigames::runner {

COMPONENT(HorizontalMovementHero)

void HorizontalMovementHero::OnUpdate() {
  constexpr float ParkingCoefficient = 0.05f;
  if (_parking) return Approach(*_parking, ParkingCoefficient);
  if (!CanMove) return;
  // Another one may rest on a button.
  auto& fingers = The<Input>().Pointers();
  auto finger = std::ranges::find_if(fingers, [](const Pointer& one) {
    return one.IsFinger() && one.IsDown() && !core::InputUtils::IsPointerOverUi(one.Position);
  });
  if (finger == fingers.end()) return;
  float ratio = std::clamp(finger->Position.x / float(The<Screen>().Width()), 0.0f, 1.0f);
  // Maps the screen's width to both sides of the road: at three quarters of it, 0.8 * (2 * 0.75 -
  // 1) = 0.4.
  Approach(HorizontalClamp * (2 * ratio - 1), SlippingCoefficient);
}

void HorizontalMovementHero::DriveTo(float offset) {
  CanMove = false;
  _parking = offset;
}

void HorizontalMovementHero::Approach(float offset, float part) {
  Vec3 place = GetTransform().LocalPosition();
  place.x = std::lerp(place.x, offset, PartOfGap(part, The<Clock>().DeltaTime()));
  place.z = 0;
  GetTransform().SetLocalPosition(place);
}

}  // namespace minigames::runner
