/*
 * Makes a lamp post wobble and knock off a box when the first one enters the lamp's trigger; later
 * boxes pass unharmed.
 */
#include "game/minigames/runner/traps/LampPostTrigger.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/runner/backpack/DetachBox.h"

namespace minigames::runner {

COMPONENT(LampPostTrigger)

void LampPostTrigger::OnStart() {
  // The filter comes before First, or a collider that is no box would use up the only hit.
  auto boxCame = Owner().GetComponent<Trigger>()->Entered().Where(
      [](const Ref<Collider>& collider) { return bool(collider->Owner().GetComponent<DetachBox>()); });
  // A shield takes the hit, but it was one.
  AddTo(this, boxCame.First().Subscribe([this](const Ref<Collider>& collider) {
    Wobble();
    collider->Owner().GetComponent<DetachBox>()->HitBy(*GetTransform().Parent());
  }));
}

void LampPostTrigger::Wobble() {
  constexpr float Swing = 0.1f;
  auto sequence = New<Sequence>();
  // Angles are measured from upright, not from the last swing. Ten swings and the return take 11 *
  // 0.1 = 1.1 seconds.
  for (float angle : {15.0f, -15.0f, 10.0f, -10.0f, 7.5f, -7.5f, 5.0f, -5.0f, 2.5f, -2.5f}) {
    sequence->Append(RotateLocalTo(Post, {angle, 0, 0}, Swing));
  }
  sequence->Append(RotateLocalTo(Post, {0, 0, 0}, Swing)->SetEase(Ease::InOutBounce));
}

}  // namespace minigames::runner
