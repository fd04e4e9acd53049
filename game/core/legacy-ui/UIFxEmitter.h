#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class CanvasParticles;
}

namespace core {

// Starts and stops several particle effects at once.
class UIFxEmitter final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void EmitFx();
  void ResetFx();

 private:
  std::vector<Ref<CanvasParticles>> _particleSystems;
};

}  // namespace core
