/*
 * Lowers the tackle onto a chip while its parts fade in, lets it sway, then lifts it and fades it
 * out. The sway runs apart from both sequences and is kept in `_sway`, so that the end can stop
 * it.
 */
#include "game/minigames/match3/boosters/HookFx.h"

#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(HookFx)

void HookFx::Fields(engine::Fields& f) {
  f("Tackle", Tackle);
  f("Parts", Parts);
  f("Drop", Drop);
  f("Rise", Rise);
  f("EndDuration", EndDuration);
  f("SwayAngle", SwayAngle);
  f("SwayDuration", SwayDuration);
}

void HookFx::PlayStartAnimation(float duration) {
  // Starting at one extreme lets the first half swing cover the full arc: with the defaults, from
  // -3 to 3 in 0.8.
  Pose(Tackle, Vec3(1), -SwayAngle);
  Tackle->SetLocalPosition({0, Drop, 0});
  auto sequence = Begin()->Append(MoveLocalTo(Tackle, Vec3(0), duration)->SetEase(Ease::OutBack));
  for (auto& part : Parts) {
    part->Color.A = 0;
    // Inserted at 0, the fades run beside the descent and are over halfway through it.
    sequence->Insert(0, Fade(part, 1, duration / 2));
  }
  _sway = RotateLocalTo(Tackle, {0, 0, SwayAngle}, SwayDuration / 2)
              ->SetEase(Ease::InOutSine)
              ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
}

void HookFx::PlayEndAnimation() {
  // The sway has no end of its own.
  Cancel(_sway);
  auto sequence = Begin()->Append(MoveLocalTo(Tackle, {0, Rise, 0}, EndDuration)->SetEase(Ease::OutCubic));
  for (auto& part : Parts) sequence->Insert(0, Fade(part, 0, EndDuration));
}

}  // namespace match3
