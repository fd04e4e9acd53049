/*
 * Animates a flying plane together with its cargo. PlayStartAnimation resets the pose, picks the
 * cargo and swells the plane while it shakes, and EndAnimation stops the trail and fades both
 * sprites. Visibility is kept in the alpha of the two colours, so the objects stay active
 * throughout.
 */
#include "game/minigames/match3/views/AirplaneFxView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/config/BonusUtils.h"

namespace match3 {

COMPONENT(AirplaneFxView)

void AirplaneFxView::Fields(engine::Fields& f) {
  f("Plane", Plane);
  f("Cargo", Cargo);
  f("RocketSprite", RocketSprite);
  f("BombSprite", BombSprite);
  f("FlyParticle", FlyParticle);
  f("StartParticles", StartParticles);
  f("EndParticles", EndParticles);
  f("MoveCurve", MoveCurve);
  f("StartScale", StartScale);
  f("StartScaleDuration", StartScaleDuration);
  f("EndScale", EndScale);
  f("EndScaleDuration", EndScaleDuration);
  f("ShakeAngle", ShakeAngle);
}

void AirplaneFxView::PlayStartAnimation(bool isHidden, bool isSuperBonus, std::string_view extraBonusId) {
  Pose(Plane);
  // Any other bonus, or none, leaves the cargo without a sprite.
  Cargo->Sprite = BonusUtils::IsRocket(extraBonusId) ? RocketSprite
                  : BonusUtils::IsBomb(extraBonusId) ? BombSprite
                                                     : nullptr;
  Plane->Color.A = Cargo->Color.A = 0;
  if (!isHidden) Appear();

  // The factor goes into both size and time: with the defaults a plane of a group swells to 2.25
  // in 0.3 seconds instead of 1.5 in 0.2. Settling to EndScale is the same for all.
  float factor = isSuperBonus ? Difference : 1;
  Begin()
      ->Append(ScaleTo(Plane, StartScale * factor, StartScaleDuration * factor)->SetEase(MoveCurve))
      ->Join(ShakeRotation(Plane, StartScaleDuration * factor, {.Strength = ShakeAngle, .Vibrato = 25}))
      ->Append(ScaleTo(Plane, EndScale, EndScaleDuration))
      ->Append(this, [this] { Appear(); });
}

void AirplaneFxView::Appear() {
  Plane->Color.A = Cargo->Color.A = 1;
  Emit(StartParticles);
  FlyParticle->Play();
}

void AirplaneFxView::EndAnimation() {
  constexpr float FadeDuration = 0.1f;
  FlyParticle->Stop();
  Emit(EndParticles);
  Begin()->Append(Fade(Plane, 0, FadeDuration))->Join(Fade(Cargo, 0, FadeDuration));
}

}  // namespace match3
