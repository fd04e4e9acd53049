#pragma once

#include "engine/particles/ParticleRenderer.h"

namespace engine {
class Trigger;
}

namespace minigames::flick {

// Bursts when something bumps into it, and throws all that is near away from itself.
class RadiusTrampoline final : public Component {
 public:
  // For each unit that a thing is away, in points.
  float Power = 120;
  Ref<Trigger> Reach;
  // Stays until the last bit of it has gone.
  Ref<ParticleRenderer> Burst;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void BounceAll();
};

}  // namespace minigames::flick
