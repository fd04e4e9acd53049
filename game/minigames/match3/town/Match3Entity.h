#pragma once

#include "game/minigames/match3/analytics/UIAnalyticsFeature.h"
#include "game/minigames/match3/town/GameContext.h"

namespace match3 {

// The town's side of a level that is being played: the player's purse, the screens at the end, and their reports.
class Match3Entity final : public BaseDisposable {
 public:
  struct Ctx {
    GameContext Game;
    LevelFacts Level;
    Ref<LevelChannels> Board;
    // With whether the level was won.
    Observable<bool> ShowEndScreen;
    // The same, if it has ended.
    Observable<std::optional<bool>> CloseButtonClicked;
    std::function<void()> IncreaseLevel;
  };

  explicit Match3Entity(Ctx ctx);

  // Asks what the player owns, and then gets ready for the end. The screens of an earlier one wait for this.
  Task<> Init();

 private:
  void OnDispose() override { ReportDecidedWin(); }
  void ReportWin();
  // The player may leave a won board while it still moves, or before its card has come.
  void ReportDecidedWin();
  void AddAnalytics(const Ref<Property<int>>& actionPoints, int coins);
  void AddEndScreens(const Ref<Property<int>>& actionPoints, const Ref<Property<int>>& coins);
  void SendAnalyticsCloseButton(std::optional<bool> isWin) const;

  Ctx _ctx;
  // Of this level: after a win the backend tells those of the next.
  const int _coinsReward;
  const Json _levelRewards;
  std::optional<Task<bool>> _winReport;
  const Ref<Property<std::optional<bool>>> _isWin = AddTo(this, New<Property<std::optional<bool>>>());
  Ref<UIAnalyticsFeature> _uiAnalyticsFeature;
};

}  // namespace match3
