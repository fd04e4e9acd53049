/*
 * Plays a bomb's fuse and blast, alone or as the doubled bomb. Prepare resets the sprite and turns
 * the blast towards gravity, and AppendFuse adds the swelling, the shaking and the burst to a
 * sequence. Play uses just these two, while AnimateBomb kneads the sprite first and lays a glow
 * over the fuse. Prepare comes first in both, so that the tweens start from the reset pose.
 */
#include "game/minigames/match3/views/BombFxView.h"

#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

COMPONENT(BombFxView)
COMPONENT(SuperBombFxView)

void BombFxView::Fields(engine::Fields& f) {
  f("Sprite", Sprite);
  f("StartParticle", StartParticle);
  f("EndParticles", EndParticles);
  f("EndScale", EndScale);
  f("ShakeAngle", ShakeAngle);
  f("MoveCurve", MoveCurve);
  f("Duration", Duration);
}

void BombFxView::Play(float speedMod, IntVec2 gravity) {
  Prepare(gravity);
  // A factor of zero or less can't divide and leaves the duration as it is; 2 turns 0.3 seconds
  // into 0.15.
  AppendFuse(*Begin(), speedMod > 0 ? Duration / speedMod : Duration);
}

void BombFxView::Prepare(IntVec2 gravity) {
  Pose(Sprite);
  for (auto& particles : EndParticles) Pose(particles, Vec3(1), DirectionToFloat(gravity));
}

void BombFxView::AppendFuse(Sequence& sequence, float duration) {
  sequence.Append(this, [this] { StartParticle->Play(); })
      ->Append(ScaleTo(Sprite, EndScale, duration)->SetEase(MoveCurve))
      ->Join(ShakeRotation(Sprite, duration, {.Strength = ShakeAngle, .Vibrato = 25}))
      ->Append(this, [this] {
        StartParticle->Stop();
        Sprite->Owner().SetActive(false);
        Emit(EndParticles);
      });
}

void SuperBombFxView::Fields(engine::Fields& f) {
  BombFxView::Fields(f);
  f("LightMap", LightMap);
  f("StartVerticalScale", StartVerticalScale);
  f("StartHorizontalScale", StartHorizontalScale);
  f("RotateTo", RotateTo);
  f("StartScaleDuration", StartScaleDuration);
}

void SuperBombFxView::AnimateBomb(IntVec2 gravity) {
  Prepare(gravity);
  // The glow has to start from nothing for its fade to 1 to be seen.
  LightMap->Color.A = 0;
  auto sequence = Begin()
                      ->Append(ScaleTo(Sprite, StartVerticalScale, StartScaleDuration))
                      ->Join(RotateLocalTo(Sprite, RotateTo, StartScaleDuration)->SetEase(Ease::OutBounce))
                      ->Append(ScaleTo(Sprite, StartHorizontalScale, StartScaleDuration));
  AppendFuse(*sequence, Duration);
  // The two kneading steps take 0.2 seconds each by default, as the turn runs alongside the first.
  // The glow therefore starts at 0.4 with the fuse and is full at 0.7, when the bomb bursts.
  sequence->Insert(2 * StartScaleDuration, Fade(LightMap, 1, Duration));
}

}  // namespace match3
