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
  auto* finger = The<Input>().PrimaryTouch();
  if (!CanMove || !finger || !finger->IsDown() || core::InputUtils::IsPointerOverUi(finger->Position)) return;
  float ratio = std::clamp(finger->Position.x / float(The<Screen>().Width()), 0.0f, 1.0f);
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
