#pragma once

#include "game/ui/bubbles/BubbleParams.h"

namespace legacy {

// Asks for an emoji over a character.
struct EmojiParams : ::ui::bubbles::ShowBubbleParams {
  // How long it is meant to stay, in seconds.
  float Duration = 0;
};

namespace EmotionsKeys {

// The keys of emoji templates.
constexpr std::array HappyEmotions{"ExcitedHeartEyes", "ExcitedStarEyes", "Laughing", "Smiley1", "Smiley2"};

}  // namespace EmotionsKeys

}  // namespace legacy
