/*
 * Forwards each report about a level to one of three outlets: named events, typed events or a
 * command. The typed events get their level data from the LevelFacts handed over at construction,
 * so callers pass only what changes.
 */
#include "game/minigames/match3/analytics/Match3Analytics.h"

#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/named/IReportAnalytics.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"

namespace match3 {

void Match3Analytics::GameStart() {
  if (_ctx.Analytics) _ctx.Analytics->ReportEvent(analytics::AnalyticsEvents::match3_v2_started);
}

void Match3Analytics::MiniGamesGameBoardShowed() {
  if (_ctx.TallyxAnalytics) _ctx.TallyxAnalytics->GetTallyx()->MiniGamesGameBoardShowed(_ctx.Level.AsParameters());
}

void Match3Analytics::MiniGamesMatch3BoardShowed(int moves, int erasers, int brushes, int hooks) {
  if (!_ctx.TallyxAnalytics) return;
  auto& level = _ctx.Level;
  // This event takes the level number as text, 12 as "12", where AsParameters passes it as a
  // number.
  _ctx.TallyxAnalytics->GetTallyx()->MiniGamesMatch3BoardShowed(level.SessionId, std::to_string(level.Number),
                                                                level.EnergyCost, moves, erasers, brushes, hooks);
}

void Match3Analytics::MiniGamesMatch3BoosterUsed(const std::string& boosterType) {
  if (!_ctx.TallyxAnalytics) return;
  _ctx.TallyxAnalytics->GetTallyx()->MiniGamesMatch3BoosterUsed(_ctx.Level.SessionId, boosterType);
}

void Match3Analytics::CloseButtonClicked(std::optional<bool> isWin) {
  // An empty isWin is passed on as it is, so a level still running stays distinct from a lost one.
  if (_ctx.CloseButtonClicked) _ctx.CloseButtonClicked->Execute(isWin);
}

}  // namespace match3
