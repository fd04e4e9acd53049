#pragma once

#include "engine/data/Json.h"
#include "game/analytics/named/IReportAnalytics.h"

// The senders for the minigames.
namespace analytics {

struct MiniGameAnalyticsData {
  // The minigame's business id.
  std::string Name;
  int LevelNumber = 0;
  std::string SessionId;
  float SecondsOnLevel = 0;
  int ActionPointsSpent = 0;
};

// `context` has what only this game reports, as members of an object.
void SendMiniGameStarted(IReportAnalytics& analytics, const MiniGameAnalyticsData& data, const Json& context = {});
void SendMiniGameTryResult(IReportAnalytics& analytics, bool success, const MiniGameAnalyticsData& data,
                           const Json& context = {});
void SendMiniGameBoosterActivated(IReportAnalytics& analytics, std::string_view sessionId,
                                  std::string_view boosterType);

}  // namespace analytics
