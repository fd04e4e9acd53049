/*
 * Answers a touch with a short shake about z.
 */
#include "game/minigames/flick/looks/Stubborn.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::flick {

COMPONENT(Stubborn)

void Stubborn::ShakeHead() {
  constexpr float Degrees = 9, Seconds = 0.45f;
  // Ends a shake that is still going on, so that the next starts from rest and quick touches don't
  // add up to a lasting tilt.
  CompleteTweens(&GetTransform());
  ShakeRotation(this, Seconds, {.Strength = {0, 0, Degrees}, .Vibrato = 8, .Randomness = 0});
}

}  // namespace minigames::flick
