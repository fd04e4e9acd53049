#pragma once

#include "engine/scene/Component.h"
#include "standins/common/Engine.h"

namespace standins::host {

// Lets a picture float to and fro around its place.
class Drift final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnUpdate() override;

 private:
  // How far, and in how many seconds there and back.
  Vec2 _reach{0, 4};
  float _period = 3;

  Vec2 _place{0, 0};
};

}  // namespace standins::host
