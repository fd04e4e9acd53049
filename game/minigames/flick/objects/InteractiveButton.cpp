/*
 * Turns the weight of a grocery into lasting changes elsewhere. Entering the trigger presses the
 * button, which moves its visible part down and runs its effectors in order; leaving only moves
 * that part back. An effector may be run many times, so those that move or turn something remember
 * that they have done so.
 */
#include "game/minigames/flick/objects/InteractiveButton.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/objects/IInteractive.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(ButtonEffector)
COMPONENT(InteractiveButtonHandler)
COMPONENT(DisableEffector)
COMPONENT(MoveEffect)
COMPONENT(RotationEffector)

void InteractiveButtonHandler::Fields(engine::Fields& f) {
  f("ButtonEffectors", ButtonEffectors);
  f("Button", Button);
  f("EndPosition", EndPosition);
  f("AnimationTime", AnimationTime);
}

void InteractiveButtonHandler::OnEnable() {
  auto trigger = Owner().GetComponent<Trigger>();
  AddUntilDisabled(WhenEntered<PhysicsHandler>(trigger, [this](const Ref<PhysicsHandler>&) { Press(); }));
  AddUntilDisabled(WhenLeft<PhysicsHandler>(trigger, [this](const Ref<PhysicsHandler>&) {
    // Stops a press that is still moving the button, or both moves would pull at it at once.
    KillTweens(Button);
    MoveLocalTo(Button, _startPosition, AnimationTime);
  }));
}

void InteractiveButtonHandler::Press() {
  The<Sounds>().Play("event:/MiniGames/Pantrix/Click");
  KillTweens(Button);
  MoveLocalTo(Button, EndPosition, AnimationTime);
  for (auto& effector : ButtonEffectors) effector->Effect();
}

void DisableEffector::Fields(engine::Fields& f) { f("Components", Components); }

void DisableEffector::Effect() {
  for (auto& component : Components) component->Disable();
}

void MoveEffect::Fields(engine::Fields& f) {
  f("Target", Target);
  f("MoveDirection", MoveDirection);
  f("TimeToMove", TimeToMove);
}

void MoveEffect::Effect() {
  // The flag is never cleared, so only the first press counts. The goal is reckoned from where the
  // target is now: from y = 10 with a direction of 2 it goes to 12, and a second press would make
  // it 14.
  if (!std::exchange(_isMoving, true)) MoveLocalTo(Target, Target->LocalPosition() + MoveDirection, TimeToMove);
}

void RotationEffector::Fields(engine::Fields& f) {
  f("Target", Target);
  f("RotateValue", RotateValue);
  f("RotatonTime", RotatonTime);
}

void RotationEffector::Effect() {
  // Here the value is itself the goal, not added to the present angle as MoveEffect does with its
  // direction.
  if (!std::exchange(_isRotate, true)) RotateLocalTo(Target, {0, 0, RotateValue}, RotatonTime);
}

}  // namespace minigames::flick
