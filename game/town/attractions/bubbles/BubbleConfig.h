#pragma once

#include "game/town/attractions/bubbles/BubbleTarget.h"

namespace town::attractions {

// Asks for a bubble over a character.
struct BubbleConfig {
  // Without one, any that is free is taken.
  Ref<BubbleTarget> Target;
  // Such a bubble is also shown where others are hidden.
  bool IgnoreTap = false;
  std::string ViewKey;
  // In seconds. Without it the bubble stays until it is tapped.
  std::optional<int> ShowTime;
  // When its time is up or, if it has none, when it has come; also when it can't be shown.
  std::function<void()> OnComplete;
  // When nobody was free for it, or its character has left the town.
  std::function<void()> OnLost;
};

}  // namespace town::attractions
