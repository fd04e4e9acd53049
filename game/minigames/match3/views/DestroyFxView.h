#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Color.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// The burst of a chip, in its colour.
class DestroyFxView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void Play(Color color);

  // Those that take the colour, and those that keep theirs.
  ParticleList Particles, Sparkles;
};

}  // namespace match3
