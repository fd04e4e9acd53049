#pragma once

#include "engine/base/Enum.h"

namespace match3 {

// By which a registry knows its screens, and analytics tell them apart.
enum class ScreenType : uint8_t {
  SimpleBubble,
  WinScreen,
  LoseScreen,
  FirstLooseDialogueBubble,
  LastLevelBubble,
  RandomLevelBubble
};
BOOST_DESCRIBE_ENUM(ScreenType, SimpleBubble, WinScreen, LoseScreen, FirstLooseDialogueBubble, LastLevelBubble,
                    RandomLevelBubble)

// What is reported of a screen.
enum class ScreenAction : uint8_t {
  ScreenShow,
  ScreenHide,
  PlayLevelButtonClick,
  QuitToTovnikButtonClick,
  CrossButtonClick,
  BuyMovesButtonClick
};
BOOST_DESCRIBE_ENUM(ScreenAction, ScreenShow, ScreenHide, PlayLevelButtonClick, QuitToTovnikButtonClick,
                    CrossButtonClick, BuyMovesButtonClick)

}  // namespace match3
