#pragma once

#include "game/analytics/named/Extensions.h"
#include "game/data/loot/RewardType.h"

// The pigeon's events come in four forms; those of its onboarding have no members at all.
namespace town::attractions {

void SendPigeonStateEvent(analytics::IReportAnalytics& reports, analytics::AnalyticsEvents event, bool isAvailable);
void SendPigeonBubbleEvent(analytics::IReportAnalytics& reports, analytics::AnalyticsEvents event, bool isAvailable,
                           int energyCount);
void SendPigeonRewardEvent(analytics::IReportAnalytics& reports, analytics::AnalyticsEvents event,
                           data::RewardType type, int amount);
void SendPigeonMainScreenTapped(analytics::IReportAnalytics& reports, bool isWin, int tapCount,
                                std::optional<DateTime> firstTap);

}  // namespace town::attractions
