#pragma once

#include "engine/base/Runtime.h"

namespace minigames::frame {

// Whether the older town's tutorial runs, during which the backend knows of no levels.
struct TutorialFlow final : Module {
  bool PlayingTutorial = false;
};

}  // namespace minigames::frame
