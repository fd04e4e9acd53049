#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "engine/particles/ParticleRenderer.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A coat of stucco lifts, and crumbles.
class StuccoFxView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void AnimateStucco(int layersLeft, IntVec2 gravity);

  // By the layers that are left under it.
  std::vector<Ref<SpriteRenderer>> Sprites;
  Ref<ParticleRenderer> StuccoCrackParticle;
  Curve ScaleCurve;
  Vec3 EndScale{1, 1, 1};
  float Duration = 0.12f;
};

}  // namespace match3
