/*
 * Names the JSON keys of the file with web addresses, and those of the buttons and custom screens
 * listed in it.
 */
#include "game/network/endpoints/TovnikUrlsConfig.h"

namespace network {

void UniversalButton::Fields(engine::Fields& f) {
  f("icon", Icon);
  f("link", Link);
  f("shadowColor", ShadowColor);
  // Leave the key out for no condition; `[]` is kept as an empty list and does not mean the same.
  f("featureToggles", FeatureToggles);
  f("timer", Timer);
}

void CustomScreenData::Fields(engine::Fields& f) {
  f("assetKey", AssetKey);
  f("prefsKey", PrefsKey);
  f("deepLink", DeepLink);
  f("priority", Priority);
  f("featureToggles", FeatureToggles);
}

void TovnikUrlsConfig::Fields(engine::Fields& f) {
  f("dailyUrl", DailyUrl);
  f("dailyUrlGifts", DailyUrlGifts);
  f("dailyUrlMissions", DailyUrlMissions);
  f("dailyUrlPromocodes", DailyUrlPromocodes);
  // This key and the next differ by one letter but are separate, so filling one leaves the other
  // empty.
  f("onboaringInfoUrl", OnboaringInfoUrl);
  f("onboardingInfoUrl", OnboardingInfoUrl);
  f("currenciesInfoUrl", CurrenciesInfoUrl);
  f("universalButtons", UniversalButtons);
  // The key is not the member's name. Changing it to match would leave the member empty for files
  // that use `dailyAchievesUrl`.
  f("dailyAchievesUrl", DailyMomentsUrl);
  f("feedbackUrl", FeedbackUrl);
  f("messengerAndroidUrl", MessengerAndroidUrl);
  f("messengerIOSUrl", MessengerIOSUrl);
  f("termsUrl", TermsUrl);
  f("privacyPolicyUrl", PrivacyPolicyUrl);
  f("thirdPartyUrl", ThirdPartyUrl);
  f("quorProjectUrl", QuorProjectUrl);
  f("architectSocialUrl", ArchitectSocialUrl);
  f("glintraUrl", GlintraUrl);
  f("legacyTovnikPlayerStatsUrl", LegacyTovnikPlayerStatsUrl);
  f("glintraPointsInfoUrl", GlintraPointsInfoUrl);
  f("tovnikmorphistBotUrl", TovnikmorphistBotUrl);
  f("snailUrl", SnailUrl);
  f("customScreens", CustomScreens);
  f("userSuggestionsUrl", UserSuggestionsUrl);
}

}  // namespace network
