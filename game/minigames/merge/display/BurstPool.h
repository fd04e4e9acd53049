#pragma once

#include "engine/particles/ParticleRenderer.h"
#include "game/content/TemplatePool.h"

namespace minigames::merge {

// Sparks that fly wherever something has happened.
class BurstPool final : public BaseDisposable {
 public:
  explicit BurstPool(Ref<ParticleRenderer> original);

  void Play(Vec3 position);

 private:
  Ref<content::TemplatePool<ParticleRenderer>> _pool;
};

}  // namespace minigames::merge
