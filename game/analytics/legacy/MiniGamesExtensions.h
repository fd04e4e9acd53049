/*
 * Declares the minigame events and the data that the start and the result share.
 */
#pragma once

#include "game/analytics/legacy/IReportAnalytics.h"

// The senders for the minigames.
namespace analytics {

// No event carries all of it: SecondsOnLevel is read for the result, and ActionPointsSpent for the
// start.
struct MiniGameAnalyticsData {
  // The minigame's business id.
  std::string Name;
  int LevelNumber = 0;
  std::string SessionId;
  float SecondsOnLevel = 0;
  int ActionPointsSpent = 0;
};

void SendMiniGameStarted(IReportAnalytics& analytics, const MiniGameAnalyticsData& data);
void SendMiniGameTryResult(IReportAnalytics& analytics, bool success, const MiniGameAnalyticsData& data);
void SendMiniGameBoosterActivated(IReportAnalytics& analytics, std::string_view sessionId,
                                  std::string_view boosterType);

}  // namespace analytics
