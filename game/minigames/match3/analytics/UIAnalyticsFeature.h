#pragma once

#include "engine/base/DateTime.h"
#include "game/minigames/match3/analytics/LevelFacts.h"
#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/screens/ScreenType.h"

namespace analytics {
class ITallyxAnalytics;
}

namespace match3 {

// Reports the screens that end a level, and the leaving of a board: each by the event of all minigames, and then by
// that of match-three.
class UIAnalyticsFeature final : public BaseDisposable {
 public:
  struct Ctx {
    LevelFacts Level;
    Ref<analytics::ITallyxAnalytics> Analytics;
    // For its counts of moves, boosters and shuffles.
    Ref<LevelChannels> Board;
    Ref<ReadOnlyProperty<int>> UserActionPoints;
    int CoinsReward = 0;
    int InitialUserCoins = 0;
    Json LevelRewards;
  };

  explicit UIAnalyticsFeature(Ctx ctx);

  // What has no event is a warning.
  void SendScreenAnalytics(ScreenType screen, ScreenAction action) const;
  void SendBoardCloseClickedAnalytics() const;

 private:
  bool SendOfWinScreen(ScreenAction action) const;
  bool SendOfLoseScreen(ScreenAction action) const;
  analytics::Match3Level Basic() const;
  analytics::Match3LevelEnd Full(int coinsAvailable) const;

  Ctx _ctx;
  DateTime _levelStart;
};

}  // namespace match3
