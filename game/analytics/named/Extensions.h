/*
 * Turns typed arguments into named events on whichever IReportAnalytics the caller passes. Members
 * are gathered in a JSON object, written out by ToReportText and passed on by Send; an event
 * without members carries an empty text. An event that has no sender can go through Send itself.
 * The senders leave forceSend at false, so a caller who must force an event calls ReportEvent
 * directly.
 */
#pragma once

#include "engine/data/Json.h"
#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/named/IReportAnalytics.h"

// The senders of the older channel: each knows the name and the keys of one event.
namespace analytics {

// Where a web page was opened from.
enum class WebviewNavigationSource {
  Unknown,
  OnboardingScreen,
  UserProfileScreen,
  ShopItemDetailsScreen,
  MissionDetailsScreen,
  PromoCodesScreen,
  MiniGamesScreen,
  CustomScreen,
  HudUniversalButton,
  HudDailyButton,
  HudMomentsButton,
  LegacyTovnikStatsButton,
  MapPigeon,
  MapDailyBuilding,
  MapInteractArea,
  HudCurrencyPlaque,
  Deeplink
};
// Boost.Describe knows only the enumerators listed here, so a new source has to be added to both
// lists. The web view's event sends the name, not the number: Deeplink goes out as "Deeplink".
BOOST_DESCRIBE_ENUM(WebviewNavigationSource, Unknown, OnboardingScreen, UserProfileScreen, ShopItemDetailsScreen,
                    MissionDetailsScreen, PromoCodesScreen, MiniGamesScreen, CustomScreen, HudUniversalButton,
                    HudDailyButton, HudMomentsButton, LegacyTovnikStatsButton, MapPigeon, MapDailyBuilding,
                    MapInteractArea, HudCurrencyPlaque, Deeplink)

// Reports an event with the members of a JSON object.
void Send(IReportAnalytics& analytics, std::string_view eventName, const Json& members);
// An enumerator is sent by its own name, so renaming it renames the event.
void Send(IReportAnalytics& analytics, AnalyticsEvents eventName, const Json& members);
// The text that such members are sent as.
std::string ToReportText(const Json& members);

// The game as a whole.
void SendBasicAnalyticsEvent(IReportAnalytics& analytics, AnalyticsEvents eventName);
void SendRuntimeLoaded(IReportAnalytics& analytics);
void SendTovnikInit(IReportAnalytics& analytics, bool userHasGlintra);
// The description of `failure` and its trace go out as one text, under "exception".
void SendTovnikLoadingFailed(IReportAnalytics& analytics, std::string_view loadingStep,
                             const std::exception_ptr& failure);
void SendApplicationQuitEvent(IReportAnalytics& analytics, std::string_view screenName);
void SendTutorialLoopStageEvent(IReportAnalytics& analytics, int stage, int chapter);
// `eventName` names the report itself, while `eventId` is sent inside it as "event_id".
void SendSeasonalEvent(IReportAnalytics& analytics, std::string_view eventName, std::string_view eventId,
                       std::string_view miniGameId);
void SendWebViewOpened(IReportAnalytics& analytics, WebviewNavigationSource navigationSource, std::string_view url);

// The HUD and rewards.
void SendHudWidgetEvent(IReportAnalytics& analytics, AnalyticsEvents eventType, std::string_view widgetId);
void SendCurrenciesClickedEvent(IReportAnalytics& analytics, std::string_view clickedFromScreen);
void SendDailyRewardCollectedEvent(IReportAnalytics& analytics, int day);
void SendLevelUpRewardClaimedEvent(IReportAnalytics& analytics, int level);
void SendMissionRewardClaimedEvent(IReportAnalytics& analytics, int64_t missionId);
// The caller picks the event; only the category is sent with it.
void SendPromoCodeButtonClicked(IReportAnalytics& analytics, AnalyticsEvents analyticsEvent, std::string_view category);

// Buildings and mining. `reward` has the amounts by the names of their types.
void SendActionWithBuildingEvent(IReportAnalytics& analytics, std::string_view eventName, int64_t id);
// The id is sent as text, as by the sender above.
void SendShowObjectBoughtEvent(IReportAnalytics& analytics, int64_t id);
void SendBuildingTransferEvent(IReportAnalytics& analytics, std::string_view buildingKey, std::string_view spot);
void SendMiningHowToClickedEvent(IReportAnalytics& analytics);
// `districtId` is sent as "region_id", here and with the claimed reward.
void SendMiningInfoClickedEvent(IReportAnalytics& analytics, int64_t districtId, float completion);
void SendMiningRewardClaimedEvent(IReportAnalytics& analytics, int64_t districtId, const Json& reward);

// The partners' services.
void SendServiceScreenShownEvent(IReportAnalytics& analytics, int64_t partnerId);
void SendServiceRewardClaimedEvent(IReportAnalytics& analytics, int64_t partnerId, int level);
void SendServiceButtonClickedEvent(IReportAnalytics& analytics, std::string_view category);
void SendMissionDetailsServiceButtonClicked(IReportAnalytics& analytics, std::string_view category, int64_t missionId,
                                            std::string_view specId);
// Sends the same event as the two senders above, with "screen" set to "DetailShop" and
// `businessId` under "spec_id".
void SendShopServiceButtonClicked(IReportAnalytics& analytics, std::string_view partner, int64_t cardId,
                                  std::string_view businessId);

}  // namespace analytics
