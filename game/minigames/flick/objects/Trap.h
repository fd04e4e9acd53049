#pragma once

#include "engine/particles/ParticleRenderer.h"

namespace minigames::flick {

// Makes an end of whatever comes into its trigger, for all to see.
class Trap final : public Component {
 public:
  // What is seen of it. Its trigger stays as it is.
  Ref<Transform> Look;
  Ref<ParticleRenderer> Burst;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
};

}  // namespace minigames::flick
