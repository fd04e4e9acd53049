#pragma once

#include "engine/scene/Component.h"

namespace minigames::flick {

// Looks like something to flick, but stays where it is, and shakes its head at a finger that wants it to fly.
class Stubborn final : public Component {
 public:
  void ShakeHead();
};

}  // namespace minigames::flick
