#pragma once

#include "engine/streams/Property.h"
#include "game/minigames/match3/screens/ScreenType.h"

namespace match3 {

// What a screen is given from which the player either plays on or goes back to the town.
struct EndScreenCtx {
  int LevelNumber = 0;
  // What a level costs.
  int StartActionPoints = 0;
  Ref<ReadOnlyProperty<int>> UserCoins, UserActionPoints;
  std::function<void(int level, bool isWin)> GameEnded;
  std::function<void()> Exit;
  std::function<void(ScreenType, ScreenAction)> SendScreenAnalytics;
};

}  // namespace match3
