/*
 * Does nothing until `Move` names a magnet, then closes a growing part of the remaining gap in
 * each frame. It reads the magnet's place anew, so a moving one is still followed.
 */
#include "game/minigames/runner/foods/FoodMovement.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "game/minigames/runner/PartOfGap.h"

namespace minigames::runner {

COMPONENT(FoodMovement)

void FoodMovement::OnUpdate() {
  if (!_magnet) return;
  float seconds = The<Clock>().DeltaTime(), part = PartOfGap(Speed.At(_currentTime), seconds);
  GetTransform().SetPosition(glm::mix(GetTransform().Position(), _magnet->Position(), part));
  _currentTime += seconds;
}

}  // namespace minigames::runner
