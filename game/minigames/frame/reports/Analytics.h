#pragma once

#include "game/analytics/named/MiniGamesExtensions.h"
#include "game/data/minigames/Match3BoosterType.h"

namespace minigames::frame {

// What match-three has to say of a level beside how it went.
struct Match3ContextAnalyticsData {
  int MovesCount = 0;
  int MovesLeft = 0;
  int ShakeCount = 0;
  tsl::ordered_map<data::Match3BoosterType, int> BonusesSpent;
};

// Reports the levels of the older minigames, one at a time: its start, the boosters spent, how it ended and how long it
// took.
class Analytics final : public Module {
 public:
  void StartLevel(std::string gameId, int level) { Start(std::move(gameId), level); }
  void StartMatch3Level(int level, int movesCount);

  void FinishLevel(bool isWin) { Finish(isWin); }
  void FinishMatch3Level(bool isWin, const Match3ContextAnalyticsData& context);

  void SpendBoosterMatch3(std::string_view boosterType);

 private:
  struct MinigameSession {
    analytics::MiniGameAnalyticsData Data;
    double StartTime = 0;
  };

  void Start(std::string gameId, int level, const Json& context = {});
  void Finish(bool isWin, const Json& context = {});

  std::optional<MinigameSession> _currentSession;
};

}  // namespace minigames::frame
