/*
 * Keeps the picture of the roll at the end of the strip in hand, and hides it while no strip is in
 * hand. It runs in the late update and reads all it shows from the Builder, so it has no state of
 * its own.
 */
#include "game/minigames/strap/looks/TapeRoll.h"

#include "engine/scene/Register.h"
#include "engine/scene/Transform.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Borders.h"

namespace minigames::strap {

COMPONENT(TapeRoll)

void TapeRoll::Fields(engine::Fields& f) {
  f("Builder", Builder);
  f("Look", Look);
  f("Least", Least);
}

void TapeRoll::OnLateUpdate() {
  constexpr float InFront = 0.16f, DegreesPerUnit = 170;
  auto& rope = Builder->InHand();
  Look->SetActive(rope != nullptr);
  if (!rope) return;
  auto& place = Look->GetTransform();
  place.SetLocalPosition(Vec3(rope->LastPeakPosition(), Builder->Borders->Depth - InFront));
  place.SetLocalAngles({0, 0, -DegreesPerUnit * rope->Length()});
  // With half of the tape left and Least at 0.62, the size is 0.81.
  float size = glm::mix(Least, 1.0f, Builder->LeftRatio());
  place.SetLocalScale({size, size, 1});
}

}  // namespace minigames::strap
