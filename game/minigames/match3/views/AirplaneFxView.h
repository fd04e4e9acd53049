#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "engine/particles/ParticleRenderer.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// An airplane in the air, with its nose to the right of its object, and what it carries.
class AirplaneFxView final : public EffectView {
 public:
  // How much larger and slower those of a group take off.
  static constexpr float Difference = 1.5f;

  void Fields(engine::Fields& f) override;

  // A hidden one appears when the take-off is over.
  void PlayStartAnimation(bool isHidden, bool isSuperBonus, std::string_view extraBonusId);
  void EndAnimation();

  Ref<SpriteRenderer> Plane, Cargo;
  Ref<Sprite> RocketSprite, BombSprite;
  Ref<ParticleRenderer> FlyParticle;
  ParticleList StartParticles, EndParticles;
  Curve MoveCurve;
  float StartScale = 1.5f, StartScaleDuration = 0.2f, EndScale = 1.2f, EndScaleDuration = 0.1f;
  Vec3 ShakeAngle{0, 0, 12};

 private:
  void Appear();
};

}  // namespace match3
