#pragma once

#include "game/minigames/match3earlier/effects/rigs/EffectRig.h"

namespace minigames::match3earlier {

// A coat of stucco crumbles, and the one below it comes forward or stays back.
class StuccoRig final : public EffectRig {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { Reset(); }

  std::vector<std::string> Flags() const override { return {"Stucco cracks", "Stucco, half-way", "Stucco, reset"}; }
  void Raise(int flag) override;

  Ref<SpriteRenderer> Upper, Lower;
  Ref<ParticleRenderer> Crumbs;

 private:
  void Reset();
};

}  // namespace minigames::match3earlier
