#pragma once

#include "engine/base/Runtime.h"

namespace engine {
class RenderFeature;
}

namespace minigames::match3earlier {

class BombDistortionEffect;

// Bends the main camera's picture while there are waves in it.
class ScreenDistortion final : public Module {
 public:
  ScreenDistortion();
  ~ScreenDistortion() override;

  // More at a time than the first few can't be told apart.
  static constexpr size_t MostWaves = 4;

  void StartEffect(const BombDistortionEffect& effect);
  void StopEffect(const BombDistortionEffect& effect);

 private:
  class Feature;
  class Pass;

  // Those that play, the oldest first.
  std::vector<const BombDistortionEffect*> _effects;
  Ref<engine::RenderFeature> _feature;
};

}  // namespace minigames::match3earlier
