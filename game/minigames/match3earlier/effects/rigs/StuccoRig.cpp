/*
 * Crossfades two coats of stucco while crumbs fly. Each flag first resets both coats; the last one
 * stops there, the others let the upper coat go.
 */
#include "game/minigames/match3earlier/effects/rigs/StuccoRig.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::match3earlier {

COMPONENT(StuccoRig)

namespace {

constexpr float Small = 0.9f;

}  // namespace

void StuccoRig::Fields(engine::Fields& f) {
  f("Upper", Upper);
  f("Lower", Lower);
  f("Crumbs", Crumbs);
}

// The lower coat starts small and unseen, ready to come forward.
void StuccoRig::Reset() {
  Crumbs->Stop();
  Pose(Upper);
  Pose(Lower, Vec3(Small));
  Upper->Color = Color();
  Lower->Color = Color().WithAlpha(0);
}

void StuccoRig::Raise(int flag) {
  constexpr int Whole = 0, Back = 2;
  constexpr float Beat = 0.1f;
  Stop();
  Reset();
  if (flag == Back) return;
  Crumbs->Play();
  auto timeline = Begin()
                      ->Append(Fade(Upper, 0, Beat)->SetEase(Ease::OutCirc))
                      ->Join(ScaleTo(Upper, Small, Beat)->SetEase(Ease::OutCirc))
                      ->Join(Fade(Lower, 1, Beat));
  // Appended, so it grows only after the crossfade, from 0.1 to 0.2. Half-way, it stays small.
  if (flag == Whole) timeline->Append(ScaleTo(Lower, 1.0f, Beat)->SetEase(Ease::OutCirc));
}

}  // namespace minigames::match3earlier
