/*
 * Starts one tween that never ends, easing the object's local position to To and back again, with
 * Seconds as its duration.
 */
#include "game/tools/widgets/Shuttle.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace tools::widgets {

COMPONENT(Shuttle)

void Shuttle::Fields(engine::Fields& f) {
  f("To", To);
  f("Seconds", Seconds);
}

void Shuttle::OnStart() {
  MoveLocalTo(this, To, Seconds)->SetEase(Ease::InOutSine)->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
}

}  // namespace tools::widgets
