#pragma once

#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// The eraser or the brush at work: it pops up over its cell, rubs to and fro, and is gone.
class BoosterFx final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void Play(float duration, IntVec2 gravity);

  Ref<SpriteRenderer> Tool;
  float Scale = 1;
  // A stroke goes so far to either side, and tilts it by so many degrees.
  Vec3 Reach{0.2f, 0, 0};
  float Tilt = 10;
  int Strokes = 4;
  ParticleList Particles;
};

}  // namespace match3
