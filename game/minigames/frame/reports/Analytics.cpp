/*
 * Turns the course of a level into analytics events. A start opens a session with a random id and
 * sends the first event, boosters are reported under that id, and the finish takes the session out
 * and sends the result with the time played. Without an open session, a booster or a finish logs
 * an error and sends nothing.
 */
#include "game/minigames/frame/reports/Analytics.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/frame/Clock.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/ext/RandomId.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/MinigameNames.h"

namespace minigames::frame {

namespace {

constexpr int SessionIdLength = 32;

// With 20 moves of which 7 are left, 13 are spent. The bonuses become one string with a space
// after each entry, such as "[Eraser, 2] [Hook, 1] ", and the member is left out if there are
// none.
Json Describe(const Match3ContextAnalyticsData& context) {
  Json members = {{"moves_spent", context.MovesCount - context.MovesLeft},
                  {"moves_left", context.MovesLeft},
                  {"shake_count", context.ShakeCount}};
  std::string bonuses;
  for (auto& [type, count] : context.BonusesSpent) bonuses += fmt::format("[{}, {}] ", NameOf(type), count);
  if (!bonuses.empty()) members["bonuses_spent"] = bonuses;
  return members;
}

}  // namespace

void Analytics::StartMatch3Level(int level, int movesCount) {
  Start(std::string(MinigameNames::Match), level, {{"moves_cnt", movesCount}});
}

void Analytics::Start(std::string gameId, int level, const Json& context) {
  // The earlier level is dropped without a result event.
  if (_currentSession) {
    Log::Warning("Previous session (id:{}) wasn't close, overriding!", _currentSession->Data.SessionId);
  }
  // Read at the start and kept in the session, so energy that becomes infinite or runs out of it
  // during the level changes nothing.
  bool isFree = The<MiniGameInitializer>().IsEnergyInfinite->Value();
  _currentSession = MinigameSession{.Data = {.Name = std::move(gameId),
                                             .LevelNumber = level,
                                             .SessionId = core::RandomId(SessionIdLength),
                                             .ActionPointsSpent = isFree ? 0 : 1},
                                    .StartTime = The<Clock>().Time()};
  analytics::SendMiniGameStarted(The<analytics::AnalyticsApi>(), _currentSession->Data, context);
}

void Analytics::FinishMatch3Level(bool isWin, const Match3ContextAnalyticsData& context) {
  Finish(isWin, Describe(context));
}

void Analytics::Finish(bool isWin, const Json& context) {
  // Emptied first, so that a second finish finds no session and can't report the level twice.
  auto session = std::exchange(_currentSession, {});
  if (!session) return Log::Error("Session not started yet!");
  session->Data.SecondsOnLevel = float(The<Clock>().Time() - session->StartTime);
  analytics::SendMiniGameTryResult(The<analytics::AnalyticsApi>(), isWin, session->Data, context);
}

void Analytics::SpendBoosterMatch3(std::string_view boosterType) {
  if (!_currentSession) return Log::Error("No current analytics session!");
  analytics::SendMiniGameBoosterActivated(The<analytics::AnalyticsApi>(), _currentSession->Data.SessionId, boosterType);
}

}  // namespace minigames::frame
