#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "engine/particles/ParticleRenderer.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A bomb swells while its fuse burns, and goes off.
class BombFxView : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  // A factor of 2 takes half the time.
  void Play(float speedMod, IntVec2 gravity);

  Ref<SpriteRenderer> Sprite;
  Ref<ParticleRenderer> StartParticle;
  ParticleList EndParticles;
  Vec3 EndScale{1, 1, 1}, ShakeAngle{0, 0, 12};
  Curve MoveCurve;
  float Duration = 0.3f;

 protected:
  void Prepare(IntVec2 gravity);
  void AppendFuse(Sequence& sequence, float duration);
};

// Two bombs in one: it is kneaded first, and glows at the end.
class SuperBombFxView final : public BombFxView {
 public:
  void Fields(engine::Fields& f) override;

  void AnimateBomb(IntVec2 gravity);

  Ref<SpriteRenderer> LightMap;
  Vec3 StartVerticalScale{1, 1, 1}, StartHorizontalScale{1, 1, 1}, RotateTo{0, 0, 0};
  float StartScaleDuration = 0.2f;
};

}  // namespace match3
