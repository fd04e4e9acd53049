/*
 * Reports the opening of the user menu and what is pressed there. The reward's event has no
 * members; the others build theirs and go through Send.
 */
#include "game/analytics/named/UserMenuExtensions.h"

#include "game/analytics/named/Extensions.h"

namespace analytics {

void SendUserMenuShownEvent(IReportAnalytics& analytics, bool hasLevelUpReward, bool hasLegacyTovnik, bool canReset,
                            bool isSoundEnabled) {
  // Tells the state of the menu when it was shown, as flags. `hasLegacyTovnik` goes out as
  // "is_very_important_jar_available".
  Send(analytics, AnalyticsEvents::user_menu_shown,
       {{"is_reward_available", hasLevelUpReward},
        {"is_very_important_jar_available", hasLegacyTovnik},
        {"is_reset_available", canReset},
        {"is_sound_on", isSoundEnabled}});
}

void SendUserMenuRewardClickedEvent(IReportAnalytics& analytics) {
  analytics.ReportEvent(AnalyticsEvents::user_menu_reward_clicked);
}

void SendUserMenuButtonClickedEvent(IReportAnalytics& analytics, std::string_view buttonName) {
  Send(analytics, AnalyticsEvents::user_menu_clicked, {{"button_name", buttonName}});
}

void SendUserMenuSoundClickedEvent(IReportAnalytics& analytics, bool previous, bool current) {
  // Both states are sent, so switching the sound off gives true for the old and false for the new.
  // They aren't compared here: equal values are sent, too.
  Send(analytics, AnalyticsEvents::user_menu_sound_clicked,
       {{"old_is_sound_on", previous}, {"new_is_sound_on", current}});
}

void SendUserMenuVibroClickedEvent(IReportAnalytics& analytics, bool previous, bool current) {
  Send(analytics, AnalyticsEvents::user_menu_vibro_clicked,
       {{"old_is_vibro_on", previous}, {"new_is_vibro_on", current}});
}

}  // namespace analytics
