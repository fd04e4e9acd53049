/*
 * Reports the start of a minigame, its result and its boosters. The session id is in each of them,
 * so that one play can be followed through its events.
 */
#include "game/analytics/named/MiniGamesExtensions.h"

#include "engine/data/Records.h"
#include "game/analytics/named/Extensions.h"

namespace analytics {

namespace {

// The default context is null, which update() would refuse with an exception, so it is passed
// over. A member of the context wins over one with the same key: {"level": 9} replaces the level
// from the data.
Json WithContext(Json members, const Json& context) {
  if (!context.is_null()) members.update(context);
  return members;
}

}  // namespace

void SendMiniGameStarted(IReportAnalytics& analytics, const MiniGameAnalyticsData& data, const Json& context) {
  Json members = {{"mini_game_type", data.Name},
                  {"level", data.LevelNumber},
                  {"mini_game_session_id", data.SessionId},
                  {"action_points_spent", data.ActionPointsSpent}};
  Send(analytics, AnalyticsEvents::mini_game_started, WithContext(std::move(members), context));
}

void SendMiniGameTryResult(IReportAnalytics& analytics, bool success, const MiniGameAnalyticsData& data,
                           const Json& context) {
  Json members = {{"mini_game_type", data.Name},
                  {"level", data.LevelNumber},
                  {"mini_game_session_id", data.SessionId},
                  {"play_time_sec", ToJson(data.SecondsOnLevel)}};
  // Both results carry the same members; only the event's name tells them apart.
  auto event = success ? AnalyticsEvents::mini_game_success : AnalyticsEvents::mini_game_failed;
  Send(analytics, event, WithContext(std::move(members), context));
}

void SendMiniGameBoosterActivated(IReportAnalytics& analytics, std::string_view sessionId,
                                  std::string_view boosterType) {
  Send(analytics, AnalyticsEvents::mini_game_booster_activated,
       {{"mini_game_session_id", sessionId}, {"booster_type", boosterType}});
}

}  // namespace analytics
