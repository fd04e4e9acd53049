#pragma once

#include "engine/scene/Transform.h"

namespace minigames::flick {

// The mouth of the bag: whatever is in its trigger shrinks and is pulled inside.
class BackpuckMagnet final : public Component {
 public:
  Ref<Transform> Point;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnFixedUpdate() override;
};

}  // namespace minigames::flick
