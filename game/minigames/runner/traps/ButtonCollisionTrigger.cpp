/*
 * Lets the robot press a button on the road: when its collider enters the trigger of this object,
 * the sound plays, Button goes down and Happened tells its subscribers, such as the gates in
 * DoorAnimation.
 */
#include "game/minigames/runner/traps/ButtonCollisionTrigger.h"

#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(ButtonCollisionTrigger)

void ButtonCollisionTrigger::Fields(engine::Fields& f) {
  f("ButtonType", ButtonType, FieldOption::EnumByName);
  f("Button", Button);
}

void ButtonCollisionTrigger::OnStart() {
  constexpr float Destination = -0.067f, Duration = 0.2f;
  AddTo(this, Owner().GetComponent<Trigger>()->Entered().Subscribe([this](const Ref<Collider>& collider) {
    if (!HeroTag::Of(collider)) return;
    The<Sounds>().Play("event:/MiniGames/Runner/Button");
    // This is a place within the parent and not a way to go, so pressing again doesn't sink it
    // deeper.
    MoveLocalTo(Button, {0, Destination, 0}, Duration);
    _happened.OnNext();
  }));
}

}  // namespace minigames::runner
