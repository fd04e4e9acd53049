/*
 * Plays or stops the listed particle systems together, passing over empty entries.
 */
#include "game/core/legacy-ui/UIFxEmitter.h"

#include "engine/particles/CanvasParticles.h"
#include "engine/scene/Register.h"

namespace core {

COMPONENT(UIFxEmitter)

void UIFxEmitter::Fields(engine::Fields& f) { f("ParticleSystems", _particleSystems); }

void UIFxEmitter::EmitFx() {
  for (auto& particles : _particleSystems) {
    if (particles) particles->Play();
  }
}

// Stopping ends the emission; particles that are already out stay for now.
void UIFxEmitter::ResetFx() {
  for (auto& particles : _particleSystems) {
    if (particles) particles->Stop();
  }
}

}  // namespace core
