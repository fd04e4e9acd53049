#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "engine/particles/ParticleRenderer.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A patch of carpet grows in a cell, and ends in a puff of fluff.
class CarpetFxView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void AnimateCarpet(IntVec2 gravity);

  std::vector<Ref<SpriteRenderer>> Sprites;
  Ref<ParticleRenderer> CarpetParticle;
  Curve ScaleCurve;
  Vec3 ScaleToValue{1, 1, 1};
  float ScaleDuration = 0.25f;
};

}  // namespace match3
