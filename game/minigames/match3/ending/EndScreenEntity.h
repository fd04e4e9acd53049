#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/ending/EndScreenConfig.h"
#include "game/minigames/match3/screens/ScreenType.h"

namespace match3 {

class UIFeature;

// Answers the end of a level: has the result reported, asks what the player owns now, and shows the screen for it.
class EndScreenEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // With whether the level was won.
    Ref<ReadOnlyCommand<bool>> ShowEndScreen;
    Ref<match3::EndScreenConfig> EndScreenConfig;
    int LevelNumber = 0;
    // What a level costs, and what this one pays.
    int StartActionPoints = 0;
    int CoinsReward = 0;
    // Written here.
    Ref<Property<int>> UserCoins, UserActionPoints;
    std::function<Task<int>()> GetCurrentActionPointsTask, GetCurrentCoinsTask;
    // The player plays on, or goes back to the town.
    std::function<void(int level, bool isWin)> GameEnded;
    std::function<void()> Exit;
    std::function<void(ScreenType, ScreenAction)> SendScreenAnalytics;
    // Answers whether the backend has taken the win.
    std::function<Task<bool>(int level)> SaveCompletedLevel;
    std::function<Task<>()> HandleLevelFailed;
    // The card for a win shows what it has paid.
    std::function<void()> RewardShown;
    std::function<void()> IncreaseLevel;
    std::function<bool()> IsRandom;
  };

  explicit EndScreenEntity(Ctx ctx);

 private:
  void CreateScreens();
  Task<> End(bool isWin);
  Task<> CountLateCoins();

  Ctx _ctx;
  Ref<UIFeature> _uiFeature;
  Ref<WinScreen> _winScreen;
  Ref<WaitingSign> _waiting;
};

}  // namespace match3
