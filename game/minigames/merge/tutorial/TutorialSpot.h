#pragma once

#include "engine/math/Rect.h"

namespace minigames::merge {

// Where something is on the screen at this moment, in pixels; nothing once it is gone. Whoever points at it asks again
// in each frame.
using TutorialSpot = std::function<std::optional<Rect>()>;

}  // namespace minigames::merge
