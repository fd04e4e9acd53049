#include "game/minigames/flick/looks/BackPuckEye.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/flick/looks/Moods.h"

namespace minigames::flick {

COMPONENT(BackPuckEye)

void BackPuckEye::Fields(engine::Fields& f) {
  f("Face", Face);
  f("Eyes", Eyes);
  f("Moods", Moods);
  f("Sparks", Sparks);
}

void BackPuckEye::OnAwake() { _flatPlace = Face->LocalPosition(); }

void BackPuckEye::OnUpdate() {
  // So far in front of the wall it looks, towards the player.
  constexpr float LookDepth = 40, Agility = 10;
  // From the middle of the face past its eyes.
  constexpr float HalfWidth = 0.6f;
  Moods->Cheer(The<Clock>().Time() < _gladUntil);
  if (!_target) return;
  Vec3 seen(Vec2(_target->Position()), LookDepth);
  float share = 1 - std::exp(-Agility * The<Clock>().DeltaTime());
  Face->SetRotation(glm::slerp(Face->Rotation(), LookRotation(seen - Face->Position()), share));
  // It comes forward as it turns, or one eye would sink into the paper.
  Vec2 turned = Face->Rotation() * Vec3(0, 0, 1);
  Face->SetLocalPosition(_flatPlace + Vec3(0, 0, HalfWidth * glm::length(turned)));
}

void BackPuckEye::SetNewTarget(Ref<Transform> target) {
  constexpr float Blink = 0.1f;
  if (target != _target) {
    KillTweens(Eyes);
    New<Sequence>()->Append(ScaleTo(Eyes, Vec3(1, 0.05f, 1), Blink))->Append(ScaleTo(Eyes, 1, Blink));
  }
  _target = std::move(target);
}

void BackPuckEye::Rejoice() {
  constexpr float Joy = 0.9f, Gulp = 0.3f;
  _gladUntil = The<Clock>().Time() + Joy;
  Sparks->Play();
  CompleteTweens(&GetTransform());
  PunchScale(this, {0.1f, -0.12f, 0}, Gulp, 5);
}

}  // namespace minigames::flick
