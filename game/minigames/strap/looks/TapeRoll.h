#pragma once

#include "engine/scene/SceneObject.h"

namespace minigames::strap {

class Builder;

// The roll of tape under the player's finger. It turns as tape comes off, and gets thinner.
class TapeRoll final : public Component {
 public:
  Ref<strap::Builder> Builder;
  Ref<SceneObject> Look;
  // How large it still is when all has come off.
  float Least = 0.62f;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;
};

}  // namespace minigames::strap
