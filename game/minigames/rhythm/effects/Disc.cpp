/*
 * Moves the record in two independent ways: one component turns it a bit each frame, the other
 * shakes its scale when a note is collected.
 */
#include "game/minigames/rhythm/effects/Disc.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "game/minigames/rhythm/pause/PauseMediator.h"

namespace minigames::rhythm {

COMPONENT(DiscRotate)
COMPONENT(DicsBounds)

void DiscRotate::OnUpdate() {
  if (The<PauseMediator>().InPause()) return;
  // At 40 degrees a second, a frame of 0.02 seconds turns it by 0.8.
  auto turn = FromEuler({0, 0, -Speed * The<Clock>().DeltaTime()});
  GetTransform().SetLocalRotation(GetTransform().LocalRotation() * turn);
}

void DicsBounds::Fields(engine::Fields& f) { f("NoteLisener", NoteLisener); }

void DicsBounds::OnEnable() {
  AddUntilDisabled(NoteLisener->Collected().Subscribe([this] { Bounds(); }));
}

void DicsBounds::Bounds() {
  constexpr float Seconds = 0.25f, Strength = 0.04f;
  // Notes caught in quick succession share one shake instead of piling up several.
  if (_tween && _tween->IsPlaying()) return;
  _tween = ShakeScale(this, Seconds, {.Strength = Vec3(Strength), .Vibrato = 2, .Randomness = 90});
}

}  // namespace minigames::rhythm
