#pragma once

#include "game/minigames/frame/events/EventGameLevel.h"
#include "game/minigames/stack/rules/StackLevel.h"

namespace minigames::stack {

// A tower that is built for a seasonal event.
struct StackEventGameLevelConfig final : frame::IEventGameLevelConfig {
  explicit StackEventGameLevelConfig(StackLevel level) : Level(std::move(level)) {}

  StackLevel Level;
};

}  // namespace minigames::stack
