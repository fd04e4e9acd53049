/*
 * Builds the members of named events as JSON objects and reports them. A sender hands its object
 * to Send, which turns an enum event into its name and the object into text, and gives both to
 * ReportEvent. Senders without members call ReportEvent directly, and their events carry an empty
 * text, not an empty object. Nothing here forces sending or keeps state between calls. The keys
 * are part of what is sent: a parameter may be renamed freely, but a changed key changes the
 * report.
 */
#include "game/analytics/named/Extensions.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"

namespace analytics {

// Indents by two spaces, puts each member on its own line and leaves non-ASCII characters as they
// are. With `replace`, a byte that isn't valid UTF-8 becomes U+FFFD; the default handler would
// throw, and an odd character in a screen name or an exception's text would reach the caller as a
// failure.
std::string ToReportText(const Json& members) { return members.dump(2, ' ', false, Json::error_handler_t::replace); }

void Send(IReportAnalytics& analytics, std::string_view eventName, const Json& members) {
  analytics.ReportEvent(eventName, ToReportText(members));
}

void Send(IReportAnalytics& analytics, AnalyticsEvents eventName, const Json& members) {
  Send(analytics, NameOf(eventName), members);
}

void SendBasicAnalyticsEvent(IReportAnalytics& analytics, AnalyticsEvents eventName) {
  analytics.ReportEvent(eventName);
}

void SendRuntimeLoaded(IReportAnalytics& analytics) { analytics.ReportEvent(AnalyticsEvents::runtime_loaded); }

void SendTovnikInit(IReportAnalytics& analytics, bool userHasGlintra) {
  Send(analytics, AnalyticsEvents::tovnik_init, {{"has_glintra", userHasGlintra}});
}

void SendTovnikLoadingFailed(IReportAnalytics& analytics, std::string_view loadingStep,
                             const std::exception_ptr& failure) {
  // One value holds the description of the failure, a line break and its trace.
  Send(analytics, "TovnikLoadingFailed",
       {{"loadingStepName", loadingStep}, {"exception", Describe(failure) + '\n' + TraceOf(failure).ToText()}});
}

void SendApplicationQuitEvent(IReportAnalytics& analytics, std::string_view screenName) {
  Send(analytics, AnalyticsEvents::app_quit, {{"screen_name", screenName}});
}

void SendTutorialLoopStageEvent(IReportAnalytics& analytics, int stage, int chapter) {
  Send(analytics, "tutorial_loop", {{"stage", stage}, {"chapter", chapter}});
}

void SendSeasonalEvent(IReportAnalytics& analytics, std::string_view eventName, std::string_view eventId,
                       std::string_view miniGameId) {
  Send(analytics, eventName, {{"event_id", eventId}, {"mini_game_id", miniGameId}});
}

void SendWebViewOpened(IReportAnalytics& analytics, WebviewNavigationSource navigationSource, std::string_view url) {
  Send(analytics, AnalyticsEvents::webview_opened, {{"navigation_source", NameOf(navigationSource)}, {"url", url}});
}

void SendHudWidgetEvent(IReportAnalytics& analytics, AnalyticsEvents eventType, std::string_view widgetId) {
  Send(analytics, eventType, {{"widget_name", widgetId}});
}

void SendCurrenciesClickedEvent(IReportAnalytics& analytics, std::string_view clickedFromScreen) {
  Send(analytics, AnalyticsEvents::balance_clicked, {{"screen_name", clickedFromScreen}});
}

void SendDailyRewardCollectedEvent(IReportAnalytics& analytics, int day) {
  Send(analytics, AnalyticsEvents::daily_reward_collected, {{"day", day}});
}

void SendLevelUpRewardClaimedEvent(IReportAnalytics& analytics, int level) {
  Send(analytics, AnalyticsEvents::level_up_reward_claimed, {{"level", level}});
}

void SendMissionRewardClaimedEvent(IReportAnalytics& analytics, int64_t missionId) {
  Send(analytics, AnalyticsEvents::mission_reward_claimed, {{"mission_id", missionId}});
}

// The key is misspelt where it is read, too.
void SendPromoCodeButtonClicked(IReportAnalytics& analytics, AnalyticsEvents analyticsEvent,
                                std::string_view category) {
  Send(analytics, analyticsEvent, {{"caregory", category}});
}

void SendActionWithBuildingEvent(IReportAnalytics& analytics, std::string_view eventName, int64_t id) {
  // The id goes out as text: 42 becomes "42". The mission senders keep theirs a number, so the
  // type of an id depends on the event.
  Send(analytics, eventName, {{"id", std::to_string(id)}});
}

void SendShowObjectBoughtEvent(IReportAnalytics& analytics, int64_t id) {
  Send(analytics, AnalyticsEvents::shop_object_bought, {{"id", std::to_string(id)}});
}

void SendBuildingTransferEvent(IReportAnalytics& analytics, std::string_view buildingKey, std::string_view spot) {
  Send(analytics, AnalyticsEvents::building_shuffled, {{"building", buildingKey}, {"spot", spot}});
}

void SendMiningHowToClickedEvent(IReportAnalytics& analytics) {
  analytics.ReportEvent(AnalyticsEvents::mining_howto_shown);
}

void SendMiningInfoClickedEvent(IReportAnalytics& analytics, int64_t districtId, float completion) {
  // A float put straight into the JSON would be widened to double, and 0.1f written as
  // 0.10000000149011612. ToJson makes the value instead.
  Send(analytics, AnalyticsEvents::mining_clicked_info,
       {{"region_id", districtId}, {"completion", ToJson(completion)}});
}

void SendMiningRewardClaimedEvent(IReportAnalytics& analytics, int64_t districtId, const Json& reward) {
  // The reward becomes text before it goes in, so the event holds a string with JSON inside:
  // {"Coins": 5} arrives as "{\"Coins\":5}" and has to be parsed a second time.
  Send(analytics, AnalyticsEvents::mining_claimed_reward, {{"region_id", districtId}, {"reward", ToText(reward)}});
}

void SendServiceScreenShownEvent(IReportAnalytics& analytics, int64_t partnerId) {
  Send(analytics, AnalyticsEvents::service_screen_shown, {{"partnerId", partnerId}});
}

void SendServiceRewardClaimedEvent(IReportAnalytics& analytics, int64_t partnerId, int level) {
  Send(analytics, AnalyticsEvents::service_reward_claimed, {{"partner_id", partnerId}, {"level", level}});
}

void SendServiceButtonClickedEvent(IReportAnalytics& analytics, std::string_view category) {
  Send(analytics, AnalyticsEvents::service_button_clicked, {{"category", category}});
}

void SendMissionDetailsServiceButtonClicked(IReportAnalytics& analytics, std::string_view category, int64_t missionId,
                                            std::string_view specId) {
  // Shares its event with the plain button and the shop. "screen" tells them apart, and the plain
  // button sends none. The category goes under "partner" here, and the id stays a number.
  Send(analytics, AnalyticsEvents::service_button_clicked,
       {{"partner", category}, {"id", missionId}, {"spec_id", specId}, {"screen", "DetailQuest"}});
}

void SendShopServiceButtonClicked(IReportAnalytics& analytics, std::string_view partner, int64_t cardId,
                                  std::string_view businessId) {
  // The id is text here, unlike that of the mission details.
  Send(analytics, AnalyticsEvents::service_button_clicked,
       {{"partner", partner}, {"id", std::to_string(cardId)}, {"spec_id", businessId}, {"screen", "DetailShop"}});
}

}  // namespace analytics
