/*
 * Gives ice its short punch in scale when tape slips off. A punch still running is completed
 * first, so that quick slips don't add up.
 */
#include "game/minigames/strap/rope/Protector.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::strap {

COMPONENT(Protector)

void Protector::Fields(engine::Fields& f) {
  f("Min", Min);
  f("Max", Max);
}

void Protector::Glint() {
  constexpr float Duration = 0.4f;
  CompleteTweens(&GetTransform());
  PunchScale(this, {0.15f, 0.15f, 0.5f}, Duration, 6);
}

}  // namespace minigames::strap
