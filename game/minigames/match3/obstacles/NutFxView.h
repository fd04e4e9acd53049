#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "engine/particles/ParticleRenderer.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A nut rattles under a blow, and bits of its shell fly.
class NutFxView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void AnimateNut(int hpLeft, IntVec2 gravity);

  Ref<SpriteRenderer> Picture;
  // By the hit points that are left.
  std::vector<Ref<Sprite>> Sprites;
  Ref<ParticleRenderer> NutParticle;
  Curve ScaleCurve;
  Vec3 EndScale{1, 1, 1}, Tilt{0, 0, 15};
  float Duration = 0.3f;
};

}  // namespace match3
