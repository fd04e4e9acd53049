#pragma once

#include "engine/streams/Command.h"
#include "game/minigames/match3/analytics/IMatch3Analytics.h"
#include "game/minigames/match3/analytics/LevelFacts.h"

namespace analytics {
class IReportAnalytics;
class ITallyxAnalytics;
}  // namespace analytics

namespace match3 {

// Turns what the board reports into events. A channel that is missing is passed over.
class Match3Analytics final : public Object, public IMatch3Analytics {
 public:
  struct Ctx {
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    LevelFacts Level;
    // Only passed on: which events it makes depends on the screen that is up.
    Ref<Command<std::optional<bool>>> CloseButtonClicked;
  };

  explicit Match3Analytics(Ctx ctx) : _ctx(std::move(ctx)) {}

  void GameStart() override;
  void MiniGamesGameBoardShowed() override;
  void MiniGamesMatch3BoardShowed(int moves, int erasers, int brushes, int hooks) override;
  void MiniGamesMatch3BoosterUsed(const std::string& boosterType) override;
  void CloseButtonClicked(std::optional<bool> isWin) override;

 private:
  Ctx _ctx;
};

}  // namespace match3
