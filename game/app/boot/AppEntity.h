#pragma once

#include "game/app/deeplinks/DeepLinks.h"
#include "game/core/entity/BaseFsm.h"
#include "game/host/INativeClient.h"
#include "game/host/Profile.h"
#include "game/host/handlers/Handlers.h"

namespace analytics {
class IReportAnalytics;
class ITallyxAnalytics;
}  // namespace analytics

namespace app {

class AppConfig;
class ISceneContext;

// The root of all entities. It owns what lasts as long as the game runs, and is either anonymous or authorized.
class AppEntity final : public BaseFsm {
 public:
  struct Ctx {
    Ref<app::AppConfig> AppConfig;
  };

  explicit AppEntity(Ctx ctx);

 private:
  Task<> LoadAppAsync();
  void InitNativeClient();
  void InitLegacyAnalytics();
  void InitTallyxAnalytics();
  void InitSubscriptionStatus();
  void InitStepsStatus();
  void InitLocalization();
  void InitDeepLinks();

  void StartAnonymousState();
  void StartAuthorizedState(host::Profile profile, bool isUserRenewed = false, Ref<ISceneContext> firstScene = nullptr);
  // With the latest profile.
  void StartAuthorizedState(host::ProfileUser user);

  Ctx _ctx;
  Ref<host::INativeClient> _nativeClient;
  Ref<analytics::IReportAnalytics> _analytics;
  Ref<analytics::ITallyxAnalytics> _tallyxAnalytics;
  std::optional<host::Profile> _lastProfile;

  // Whether the loader that the host shows by itself after a login is still up.
  Ref<Property<bool>> _canSendProgressNativeRequest = AddTo(this, New<Property<bool>>(true));
  Ref<Property<bool>> _heartbeat = AddTo(this, New<Property<bool>>(false));
  Ref<Property<bool>> _isStepsEnabled = AddTo(this, New<Property<bool>>(false));
  Ref<Command<host::Profile>> _setAuthorized = AddTo(this, New<Command<host::Profile>>());
  Ref<Command<host::LogoutReason>> _setAnonymous = AddTo(this, New<Command<host::LogoutReason>>());
  Ref<Command<host::SubscriptionStatus>> _subscriptionStatusChanged =
      AddTo(this, New<Command<host::SubscriptionStatus>>());
  Ref<Command<std::string>> _setRawDeeplink = AddTo(this, New<Command<std::string>>());
  Ref<DeepLinkCollection> _deepLinks = AddTo(this, New<DeepLinkCollection>());
};

}  // namespace app
