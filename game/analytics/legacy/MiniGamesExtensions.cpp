/*
 * Builds the events of a minigame's course and hands them to Send. The start and the result take
 * their members from the same data, and the session id links them to the boosters used in between.
 */
#include "game/analytics/legacy/MiniGamesExtensions.h"

#include "engine/data/Records.h"
#include "game/analytics/legacy/Extensions.h"

namespace analytics {

void SendMiniGameStarted(IReportAnalytics& analytics, const MiniGameAnalyticsData& data) {
  Send(analytics, AnalyticsEvents::mini_game_started,
       {{"mini_game_type", data.Name},
        {"level", data.LevelNumber},
        {"mini_game_session_id", data.SessionId},
        {"action_points_spent", data.ActionPointsSpent}});
}

// Success and failure differ in the event's name alone. Both tell the time played, where the start
// tells the action points spent.
void SendMiniGameTryResult(IReportAnalytics& analytics, bool success, const MiniGameAnalyticsData& data) {
  Send(analytics, success ? AnalyticsEvents::mini_game_success : AnalyticsEvents::mini_game_failed,
       {{"mini_game_type", data.Name},
        {"level", data.LevelNumber},
        {"mini_game_session_id", data.SessionId},
        {"play_time_sec", ToJson(data.SecondsOnLevel)}});
}

void SendMiniGameBoosterActivated(IReportAnalytics& analytics, std::string_view sessionId,
                                  std::string_view boosterType) {
  Send(analytics, AnalyticsEvents::mini_game_booster_activated,
       {{"mini_game_session_id", sessionId}, {"booster_type", boosterType}});
}

}  // namespace analytics
