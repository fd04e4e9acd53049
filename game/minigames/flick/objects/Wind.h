#pragma once

#include "engine/particles/ParticleRenderer.h"
#include "engine/random/Random.h"
#include "game/minigames/flick/objects/IInteractive.h"

namespace minigames::flick {

// Blows whatever is in its trigger to where its object's top points: the stronger the nearer.
class Wind final : public Component, public IInteractive {
 public:
  // The force that is still left so far away.
  float PowerMin = 45, PowerMax = 55;
  float MaxDistance = 4;
  Ref<ParticleRenderer> Stream;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFixedUpdate() override;

  void Enable() override { SetEnabled(true); }
  void Disable() override { SetEnabled(false); }

 private:
  Random _random{1};
};

}  // namespace minigames::flick
