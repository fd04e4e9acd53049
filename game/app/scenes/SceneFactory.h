#pragma once

#include "game/app/deeplinks/DeepLinks.h"
#include "game/app/errors/ErrorScreenAnalyticData.h"
#include "game/app/focus/AppFocusMonitoringLogic.h"
#include "game/app/haptics/HapticEntity.h"
#include "game/app/scenes/SceneContext.h"
#include "game/host/Profile.h"
#include "game/host/handlers/Handlers.h"
#include "game/network/endpoints/TovnikUrlsConfig.h"
#include "game/network/http/ClientConfig.h"

namespace analytics {
class IReportAnalytics;
class ITallyxAnalytics;
}  // namespace analytics
namespace config {
class IReadOnlyFeatures;
class SettingsPreferences;
}  // namespace config
namespace content {
class ICatalogCollection;
}
namespace network {
class INetworkClient;
class SocketClient;
}  // namespace network

namespace app {

class AppConfig;

// Makes the logic of a scene by its name, and keeps what one scene leaves for the next.
class SceneFactory final : public BaseDisposable, public ISceneFactory {
 public:
  struct Ctx {
    Ref<app::AppConfig> AppConfig;
    Ref<config::IReadOnlyFeatures> Features;
    Ref<content::ICatalogCollection> Catalogs;
    network::ClientConfig NetworkClientConfig;
    Ref<network::INetworkClient> NetworkClient;
    Ref<host::INativeClient> NativeClient;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    // Goes straight to another scene.
    std::function<void(Ref<ISceneContext>)> LoadScene;
    Ref<Command<>> UserLogout;
    // Has the backend refresh the player first, and goes by way of the empty scene.
    std::function<void(Ref<ISceneContext>)> ReloadScene;
    host::Profile Profile;
    Ref<DeepLinkCollection> DeepLinks;
    Ref<network::SocketClient> SocketClient;
    Ref<ILoaderScreen> Loader;
    std::function<Task<>(ErrorScreenAnalyticData)> ShowErrorScreen;
    Observable<AppFocusChangedEvent> ApplicationFocused;
    Ref<Command<host::SubscriptionStatus>> SubscriptionStatusChanged;
    Ref<config::SettingsPreferences> SoundSettingsPrefs;
    Ref<ReadOnlyProperty<bool>> CanSendProgressNativeRequest;
    Ref<ReadOnlyProperty<bool>> IsStepsEnabled;
  };

  explicit SceneFactory(Ctx ctx);

  // Throws for a scene that `SceneLogics` doesn't know.
  Ref<IScene> Get(const ISceneContext& context) override;

  // The rest is for those who make scene logics.
  const Ctx& Services() const { return _ctx; }
  const Ref<IHaptics>& Haptics() const { return _hapticEntity; }
  const Ref<Property<network::TovnikUrlsConfig>>& TovnikUrlsConfigCache() const { return _tovnikUrlsConfigCache; }

  void ReloadTovnikScene(UiRoutes routes = {});
  // To the town from a minigame. Links to that game are forgotten: who has just been there would pay for it again.
  void LeaveGame(std::string_view gameId, UiRoutes routes);

  // Missions that a minigame wants the next town to open with.
  void ShowMissionDetails(int64_t missionId) { _missionsToShow.insert(missionId); }
  bool HasMissionsToShow() const { return !_missionsToShow.empty(); }

 private:
  Ctx _ctx;
  tsl::ordered_set<int64_t> _missionsToShow;
  Ref<Property<network::TovnikUrlsConfig>> _tovnikUrlsConfigCache;
  Ref<IHaptics> _hapticEntity;
};

}  // namespace app
