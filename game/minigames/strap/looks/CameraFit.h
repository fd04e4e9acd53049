#pragma once

#include "engine/scene/Component.h"

namespace minigames::strap {

// Lets a camera see enough on any screen: so much in width and in height, so far away.
class CameraFit final : public Component {
 public:
  float Width = 3.6f, Height = 6.2f, Distance = 10;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;
};

}  // namespace minigames::strap
