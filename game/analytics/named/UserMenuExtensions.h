/*
 * Reports events of the user menu to the given channel, unforced and with no answer for the
 * caller.
 */
#pragma once

#include "game/analytics/named/IReportAnalytics.h"

// The senders for the player's profile.
namespace analytics {

void SendUserMenuShownEvent(IReportAnalytics& analytics, bool hasLevelUpReward, bool hasLegacyTovnik, bool canReset,
                            bool isSoundEnabled);
void SendUserMenuRewardClickedEvent(IReportAnalytics& analytics);
void SendUserMenuButtonClickedEvent(IReportAnalytics& analytics, std::string_view buttonName);
// `previous` is the setting before the click, `current` the one after it.
void SendUserMenuSoundClickedEvent(IReportAnalytics& analytics, bool previous, bool current);
void SendUserMenuVibroClickedEvent(IReportAnalytics& analytics, bool previous, bool current);

}  // namespace analytics
