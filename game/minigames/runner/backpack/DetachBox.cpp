/*
 * Turns a box of the tower into a falling body, which takes the boxes above it along as its
 * children and is destroyed after three seconds. The box must know its hero through Init, or hits
 * do nothing.
 */
#include "game/minigames/runner/backpack/DetachBox.h"

#include "engine/physics/Body.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/Timers.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/backpack/MovementBox.h"
#include "game/minigames/runner/bonuses/Shield.h"
#include "game/minigames/runner/hero/HeroTag.h"

namespace minigames::runner {

COMPONENT(DetachBox)

void DetachBox::HitBy(const Transform& trap) {
  auto hero = _hero.Lock();
  if (hero && !hero->Shield->IsActivate(trap)) Detach();
}

void DetachBox::Detach() {
  constexpr float Lifespan = 3;
  // Up, aside, and for a moment along with the robot: one is to see what fell, before it is behind the camera.
  constexpr Vec3 Push{0.9f, 2.3f, 2.5f}, Spin{-2.5f, 0.6f, 1.2f};
  auto hero = _hero.Lock();
  if (!hero) return;
  auto& place = GetTransform();
  // The box may still be flying to its place, and that tween would go on setting its position
  // against the fall.
  KillTweens(&place);
  hero->BoxPicker->Remove(*Owner().GetComponent<MovementBox>());
  Quat heading = hero->GetTransform().Rotation();
  // The push goes across the road's middle: at x = 0.5 it is -0.9 sideways. The spin is mirrored
  // to match.
  float side = hero->GetTransform().LocalPosition().x > 0 ? -1 : 1;
  place.SetParent(&hero->GetTransform().Root());

  // Asked before the body is added, so that a second hit pushes the box anew but starts no second
  // timer.
  bool fallsAlready = bool(Owner().GetComponent<Body>());
  auto body = Owner().GetOrAddComponent<Body>();
  body->SetVelocity(heading * (Push * Vec3(side, 1, 1)));
  body->SetSpin(heading * (Spin * Vec3(1, side, side)));
  The<Sounds>().Play("event:/MiniGames/Runner/BoxFall");
  if (!fallsAlready) AddTo(this, Timer(Lifespan).Subscribe([this] { Owner().Destroy(); }));
}

}  // namespace minigames::runner
