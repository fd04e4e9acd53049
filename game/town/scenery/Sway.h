#pragma once

#include "engine/scene/Component.h"

namespace town::scenery {

// Lets a plant sway in the wind, which runs over the town in waves.
class Sway final : public Component {
 public:
  // How far it leans, in degrees.
  float Angle = 2;

  void Fields(engine::Fields& f) override { f("Angle", Angle); }
  void OnUpdate() override;
};

}  // namespace town::scenery
