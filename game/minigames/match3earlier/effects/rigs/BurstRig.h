#pragma once

#include "game/minigames/match3earlier/effects/rigs/EffectRig.h"

namespace minigames::match3earlier {

// Something is destroyed: it shrinks away, and sparks fly, ring after ring.
class BurstRig final : public EffectRig {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  std::vector<std::string> Flags() const override { return {Flag}; }
  void Raise(int flag) override;

  std::string Flag;
  // What is destroyed, if anything.
  Ref<SpriteRenderer> Picture;
  Ref<ParticleRenderer> Emitter;
  // How many emitters are in each ring, from the middle, how far the rings are apart and how much later each plays.
  std::vector<int> Rings{1};
  float Spacing = 0.7f, Delay = 0.1f;
  // Rings in shades of a colour in place of the emitter's own.
  bool IsTinted = false;
  engine::Color Tint;
  float RewindAfter = 1.5f;

 private:
  void Reset();

  std::vector<ParticleList> _rings;
};

}  // namespace minigames::match3earlier
