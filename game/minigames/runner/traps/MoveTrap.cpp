/*
 * Sends the object back and forth along its local x without end, keeping the y and z it was placed
 * with.
 */
#include "game/minigames/runner/traps/MoveTrap.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::runner {

COMPONENT(MoveTrap)

void MoveTrap::Fields(engine::Fields& f) {
  f("Destination", Destination);
  f("TimePassingDestination", TimePassingDestination);
}

void MoveTrap::OnStart() {
  Vec3 place = GetTransform().LocalPosition();
  // It starts at one end, so each way has the full width: 1.2 units with the default 0.6.
  GetTransform().SetLocalPosition({-Destination, place.y, place.z});
  MoveLocalTo(this, {Destination, place.y, place.z}, TimePassingDestination)
      ->SetEase(Ease::Linear)
      ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
}

}  // namespace minigames::runner
