#pragma once

#include "engine/data/Fields.h"

namespace network {

// The names of toggles of which one must be on. Without a list there is no such condition; an empty one is never met.
using RequiredToggles = std::optional<std::vector<std::string>>;

// A button of the HUD that opens a web page.
struct UniversalButton {
  std::string Icon;
  std::string Link;
  std::string ShadowColor;
  RequiredToggles FeatureToggles;
  std::optional<std::string> Timer;  // when it ends: "31.12.2025 23:59:59"

  void Fields(engine::Fields& f);
  bool operator==(const UniversalButton&) const = default;
};

// A screen of downloaded content that is shown when the town opens.
struct CustomScreenData {
  std::string AssetKey;
  std::string PrefsKey;  // marks it as shown; without one it comes every time
  std::string DeepLink;  // followed when the player leaves it
  int Priority = 0;      // lower ones come first
  RequiredToggles FeatureToggles;

  void Fields(engine::Fields& f);
  bool operator==(const CustomScreenData&) const = default;
};

// The static file with the web addresses that the town leads to.
struct TovnikUrlsConfig {
  std::string DailyUrl;
  std::string DailyUrlGifts;
  std::string DailyUrlMissions;
  std::string DailyUrlPromocodes;
  std::string OnboaringInfoUrl;
  std::string OnboardingInfoUrl;
  std::string CurrenciesInfoUrl;
  std::vector<UniversalButton> UniversalButtons;
  std::string DailyMomentsUrl;
  std::string FeedbackUrl;
  std::string MessengerAndroidUrl;
  std::string MessengerIOSUrl;
  std::string TermsUrl;
  std::string PrivacyPolicyUrl;
  std::string ThirdPartyUrl;
  std::string QuorProjectUrl;
  std::string ArchitectSocialUrl;
  std::string GlintraUrl;
  std::string LegacyTovnikPlayerStatsUrl;
  std::string GlintraPointsInfoUrl;
  std::string TovnikmorphistBotUrl;
  std::string SnailUrl;
  std::vector<CustomScreenData> CustomScreens;
  std::string UserSuggestionsUrl;

  void Fields(engine::Fields& f);
  bool operator==(const TovnikUrlsConfig&) const = default;
};

}  // namespace network
