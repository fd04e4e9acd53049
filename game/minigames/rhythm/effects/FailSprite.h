#pragma once

#include "engine/scene/Component.h"

namespace minigames::rhythm {

// Marks where a note was missed, shrinks, and is gone.
class FailSprite final : public Component {
 public:
  float StartDelay = 0.3f, Lifetime = 0.3f;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
};

}  // namespace minigames::rhythm
