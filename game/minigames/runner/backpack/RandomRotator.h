#pragma once

#include "engine/random/Random.h"
#include "engine/scene/Transform.h"

namespace minigames::runner {

// Turns its object a little about its own height whenever it is enabled, so that no two boxes lie alike.
class RandomRotator final : public Component {
 public:
  // In degrees, to either side.
  float Range = 10;

  void Fields(engine::Fields& f) override { f("Range", Range); }
  void OnEnable() override;

 private:
  Random _luck;
};

}  // namespace minigames::runner
