#pragma once

#include "engine/particles/ParticleRenderer.h"

namespace minigames::frame {

// Lets dust or sparks fly up in many places at once, from as few sources as will do.
class ParticlePool final : public Component {
 public:
  // A template.
  Ref<ParticleRenderer> Source;
  // What comes sooner than so many seconds after the last is left out.
  float Cooldown = 0;

  void Fields(engine::Fields& f) override;

  // So many of them, or as many as the source says.
  void Play(Vec3 place, std::optional<int> count = {});

 private:
  ParticleRenderer& GetParticle();

  std::vector<Ref<ParticleRenderer>> _sources;
  double _readyAt = 0;
};

}  // namespace minigames::frame
