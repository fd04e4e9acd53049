#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Tween;
}

namespace tools::widgets {

// Travels between its place and another one, to and fro.
class Shuttle final : public Component {
 public:
  Vec3 To{0, 0, 0};
  float Seconds = 4;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
};

}  // namespace tools::widgets
