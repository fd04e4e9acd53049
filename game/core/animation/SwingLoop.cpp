/*
 * Turns an object back and forth between two rotation keys with an endless tween that lives from
 * enabling to disabling.
 */
#include "game/core/animation/SwingLoop.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace core {

COMPONENT(SwingLoop)

void SwingLoop::Fields(engine::Fields& f) {
  f("Swinging", Swinging);
  f("Rotations", Rotations);
  f("Period", Period);
}

void SwingLoop::OnEnable() {
  Cancel(_tween);
  // Disabling may stop the swing anywhere, so each enabling puts the object back at key 0 before
  // the tween starts.
  Swinging->SetLocalAngles(Rotations->Get(0));
  _tween = RotateLocalTo(Swinging, Rotations->Get(1), Period)
               ->SetEase(Ease::InOutQuad)
               ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
}

void SwingLoop::OnDisable() { Cancel(_tween); }

}  // namespace core
