#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Vector.h"
#include "engine/particles/ParticleRenderer.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// The splash with which the infection takes a cell, or leaves it.
class AcidFxView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void AnimateSplash(bool isDestroy, IntVec2 gravity);

  Ref<SpriteRenderer> Acid;
  Ref<ParticleRenderer> ParticleGrow, ParticleDestroy;
  Vec3 StartScaleValue{1, 1, 1};
  float StartScaleDuration = 0.15f;
};

}  // namespace match3
