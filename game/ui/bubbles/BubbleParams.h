#pragma once

#include "engine/scene/Transform.h"

namespace ui::bubbles {

struct ShowBubbleParams {
  // No other bubble of the same manager may have it at the time.
  std::string Id;
  std::string ViewKey;
  // What it follows. Without one it stays where the pool has put it.
  Ref<Transform> TargetTransform;
  bool PlayAnimation = false;
};

struct HideBubbleParams {
  std::string Id;
  bool PlayAnimation = false;
};

}  // namespace ui::bubbles
