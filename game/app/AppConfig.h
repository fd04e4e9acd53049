#pragma once

#include "engine/data/Fields.h"

namespace analytics {
struct LegacyAnalyticsConfig;
}
namespace config {
struct FeaturesConfig;
}
namespace content {
class CatalogsConfig;
}
namespace host {
class NativeConfig;
namespace emulation {
class ProfileConfig;
}
}  // namespace host

namespace app {

class AppUiConfig;
class DeepLinkConfig;
class ErrorScreenConfig;

struct AppFocusConfig {
  // Who comes back after more seconds than this gets the town loaded anew.
  float ReloadAfterSec = 0;

  void Fields(engine::Fields& f) { f("ReloadAfterSec", ReloadAfterSec); }
};

// All that the application is set up with: `assets/config/AppConfig.json`.
class AppConfig final : public Object {
 public:
  // In seconds.
  float LoginRetryInterval = 0;
  Ref<host::emulation::ProfileConfig> ProfileConfig;

  Ref<host::NativeConfig> NativeConfig;
  Ref<config::FeaturesConfig> FeaturesConfig;
  Ref<content::CatalogsConfig> CatalogsConfig;
  Ref<analytics::LegacyAnalyticsConfig> LegacyAnalyticsConfig;
  Ref<app::DeepLinkConfig> DeepLinkConfig;
  Ref<app::ErrorScreenConfig> ErrorScreenConfig;
  app::AppFocusConfig AppFocusConfig;
  Ref<app::AppUiConfig> AppUiConfig;

  // The keys of the scenes' own settings. A scene logic, which knows their type, makes an `AssetReference` of its key.
  std::string TovnikConfig, TovnikLegacyConfig;
  std::string PantrixConfig, MovaroConfig, TradoryConfig, MunchetConfig, CabboConfig, StackConfig, TunarioConfig;
  std::string Merge2Config, Match3Config, Match3EndScreenConfig;

  void Fields(engine::Fields& f);
};

}  // namespace app
