#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Curve.h"
#include "engine/particles/ParticleRenderer.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A cube rises and whirls while it works. Two in one gather light for a while, and then burst.
class CubeFxView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void AnimateCube(bool isSuperCube);
  void PlayDestroy();

  Ref<SpriteRenderer> Cube, Glow;
  Ref<ParticleRenderer> ParticleImpulse;
  ParticleList EndParticles;
  Curve ScaleCurve;
  // A spin is degrees in a second; that of a super cube grows by so much in each.
  float Scale = 1.4f, ScaleDuration = 0.3f, Spin = 300;
  float SuperScale = 3, SuperDuration = 2, SuperSpin = 500;
  float GlowScale = 2, EndDuration = 0.15f;

 private:
  void AppendEnd(Sequence& sequence);

  float _spin = 0, _spinGrowth = 0;
};

}  // namespace match3
