/*
 * Joins a gate to its buttons and to the robot. At the start it subscribes to the matching
 * buttons, the first press of which opens the gate, and to its own trigger, where the robot's
 * first entry hands the wings over to physics, open or not.
 */
#include "game/minigames/runner/traps/DoorAnimation.h"

#include "engine/physics/Body.h"
#include "engine/physics/Trigger.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(DoorAnimation)

void DoorAnimation::Fields(engine::Fields& f) {
  f("CorrectButton", CorrectButton, FieldOption::EnumByName);
  f("Wings", Wings);
  f("Bars", Bars);
}

void DoorAnimation::OnStart() {
  // Those of the same piece of the road.
  for (auto& button : The<World>().FindAll<ButtonCollisionTrigger>()) {
    // Colour alone isn't enough, as other pieces may have buttons of the same one. The search runs
    // once, so a button must be under the gate's parent by then.
    bool isOurs = button->ButtonType == CorrectButton && button->GetTransform().IsWithin(*GetTransform().Parent());
    if (isOurs) AddTo(this, button->Happened().First().Subscribe([this] { Open(); }));
  }
  auto robotCame = Owner().GetComponent<Trigger>()->Entered().Where(
      [](const Ref<Collider>& collider) { return bool(HeroTag::Of(collider)); });
  AddTo(this, robotCame.First().Subscribe([this] { PlayDestruction(); }));
}

void DoorAnimation::Open() {
  constexpr float Angle = 100, Duration = 0.5f;
  // The bars go at once, without waiting for the wings to swing.
  Bars->Owner().SetActive(false);
  The<Sounds>().Play("event:/MiniGames/Runner/GateOpen");
  for (size_t i = 0; i < Wings.size(); ++i) {
    // The first wing turns to -100 and any other to 100, so a pair opens to opposite sides.
    RotateLocalTo(Wings[i], {0, i == 0 ? -Angle : Angle, 0}, Duration)->SetEase(Ease::OutBounce);
  }
}

void DoorAnimation::PlayDestruction() {
  for (auto& wing : Wings) {
    // It may still be swinging open.
    KillTweens(wing);
    wing->Owner().GetComponent<Body>()->IsKinematic = false;
  }
}

}  // namespace minigames::runner
