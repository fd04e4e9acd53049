/*
 * Reads the application's settings, each key into the member of the same name, and none of them is
 * marked as required.
 */
#include "game/app/AppConfig.h"

#include "engine/scene/Register.h"

namespace app {

RECORD(AppConfig)

void AppConfig::Fields(engine::Fields& f) {
  f("LoginRetryInterval", LoginRetryInterval);
  f("ProfileConfig", ProfileConfig);
  f("NativeConfig", NativeConfig);
  f("FeaturesConfig", FeaturesConfig);
  f("CatalogsConfig", CatalogsConfig);
  f("LegacyAnalyticsConfig", LegacyAnalyticsConfig);
  f("DeepLinkConfig", DeepLinkConfig);
  f("ErrorScreenConfig", ErrorScreenConfig);
  // Held by value, unlike the Refs around it, so it can be read even when the key is absent.
  f("AppFocusConfig", AppFocusConfig);
  f("AppUiConfig", AppUiConfig);
  // From here on plain strings are read, so a wrong key goes unnoticed until a scene uses it.
  f("TovnikConfig", TovnikConfig);
  f("TovnikLegacyConfig", TovnikLegacyConfig);
  f("PantrixConfig", PantrixConfig);
  f("MovaroConfig", MovaroConfig);
  f("TradoryConfig", TradoryConfig);
  f("MunchetConfig", MunchetConfig);
  f("CabboConfig", CabboConfig);
  f("StackConfig", StackConfig);
  f("TunarioConfig", TunarioConfig);
  f("Merge2Config", Merge2Config);
  f("Match3Config", Match3Config);
  f("Match3EndScreenConfig", Match3EndScreenConfig);
}

}  // namespace app
