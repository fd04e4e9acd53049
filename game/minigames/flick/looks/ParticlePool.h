#pragma once

#include "engine/particles/ParticleRenderer.h"

namespace minigames::flick {

// Lets dust fly up in many places at once, from as few sources as will do.
class ParticlePool final : public Component {
 public:
  // A template.
  Ref<ParticleRenderer> Source;

  void Fields(engine::Fields& f) override;

  void Play(Vec3 place, int count);

 private:
  ParticleRenderer& GetParticle();

  std::vector<Ref<ParticleRenderer>> _sources;
};

}  // namespace minigames::flick
