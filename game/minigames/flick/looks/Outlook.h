#pragma once

#include "engine/scene/SceneObject.h"

namespace minigames::flick {

// The world outside the window, where it gets later every few levels, and then morning again.
class Outlook final : public Component {
 public:
  // One of them is to be seen.
  std::vector<Ref<SceneObject>> Hours;

  void Fields(engine::Fields& f) override;

  // Levels count from 1.
  void Show(int level);
};

}  // namespace minigames::flick
