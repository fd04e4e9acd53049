#pragma once

#include "engine/scene/Component.h"

namespace engine {
class ParticleRenderer;
}

namespace minigames::hatch {

class ItemSpawner;

// Brings back what a won level was about: one thing of each pair comes out of the hatch and turns before the player.
class NewPack final : public Component {
 public:
  Ref<ParticleRenderer> Confetti;

  void Fields(engine::Fields& f) override;

  void Show(const std::vector<std::string>& goals, ItemSpawner& maker, Vec3 from);
  // Where each of so many stands, seen from the middle: up to three in a row.
  static std::vector<Vec2> PointsFor(size_t count);
};

}  // namespace minigames::hatch
