#pragma once

#include "engine/frame/Clock.h"
#include "game/app/deeplinks/DeepLinks.h"
#include "game/app/errors/ErrorScreenAnalyticData.h"
#include "game/app/focus/AppFocusMonitoringLogic.h"
#include "game/app/scenes/IScene.h"
#include "game/core/entity/BaseFsm.h"
#include "game/host/INativeClient.h"
#include "game/host/Profile.h"
#include "game/host/handlers/Handlers.h"
#include "game/network/http/ClientConfig.h"
#include "game/network/http/ClientErrorData.h"

namespace analytics {
class IReportAnalytics;
class ITallyxAnalytics;
}  // namespace analytics
namespace config {
class IFeatures;
}
namespace content {
class ICatalogCollection;
}
namespace network {
class NetworkClientEntity;
class SocketClient;
}  // namespace network

namespace app {

class AppConfig;
class AppUiView;
class UiRaycastBlockerView;
class GlobalErrorScreenEntity;
class IGlobalErrorScreen;
class LoaderScreenEntity;
class SceneHubLogic;
class UserUpdateEntity;

// The application while a user is signed in. It loads all that leads from the host's loader to the town, changes
// scenes, and is where every failure of the backend ends up. It never mends itself, but has the root make a fresh one.
class AuthorizedAppEntity final : public BaseDisposable, public IFsmState {
 public:
  struct Ctx {
    Ref<app::AppConfig> AppConfig;
    host::Profile Profile;
    // The host has just renewed the user, as the backend no longer took their token.
    bool IsUserRenewed = false;
    // Where the player was going when the last state ended, or nothing for the town.
    Ref<ISceneContext> FirstScene;
    Ref<host::INativeClient> NativeClient;
    // Only where the host is emulated.
    Ref<host::INativeClient> FakeNativeClient;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    Ref<Command<host::LogoutReason>> SetAnonymous;
    Ref<DeepLinkCollection> DeepLinks;
    // Starts afresh with the same profile, and with that scene if there is one.
    std::function<void(Ref<ISceneContext>)> End;
    Ref<Command<host::SubscriptionStatus>> SubscriptionStatusChanged;
    std::function<void(host::ProfileUser)> UserUpdateRestart;
    Ref<Property<bool>> CanSendProgressNativeRequest;
    Ref<ReadOnlyProperty<bool>> IsStepsEnabled;
  };

  explicit AuthorizedAppEntity(Ctx ctx);
  ~AuthorizedAppEntity() override;

  void Start() override { LoadAsync(); }

 private:
  static constexpr int Unauthorized = 401;

  // Whatever loads stops when it finds this, in silence: the player is told by whoever caused it.
  bool CantLoad() const { return IsDisposed() || !_isNetworkAvailable->Value() || _isNetworkErrorOccured; }

  Task<> LoadAsync();
  Task<> LoadOwnParts();
  Task<> LoadFromBackend();
  Task<> LoadTown();
  Task<> ShowGame();
  // Do some work as a stage that error reports name, and a step that analytics time.
  void RunStep(std::string_view stage, std::string step, void (AuthorizedAppEntity::*work)());
  Task<> AwaitStep(std::string stage, std::string step, std::function<Task<>()> work);

  void InitLogout();
  void InitUserUpdate();
  void InitAppUI();
  void InitLoaderScreen();
  void InitNetworkClient();
  void InitFeatureToggles();
  Task<> InitCatalogCollection();
  void InitSceneHub();

  Task<> TellLoaded();
  Task<> Refresh();
  Task<> UpdateFeatureToggles();
  Task<> LoadScene(Ref<ISceneContext> context, bool reload);
  Task<> ReloadScene(Ref<ISceneContext> context, bool updateUser);
  void ToggleBlockRaycast(bool isBlocked);
  // Shows a sign once a wait has taken a moment, until it is over. It is seen only while touches are blocked.
  Task<> TellOfWait(double begunAt, std::function<bool()> isOver);
  void ToggleWaitSign(bool isOn) const;

  // In AuthorizedAppEntityErrors.cpp.
  Task<> InitErrorScreen();
  Ref<IGlobalErrorScreen> MakeNativeErrorScreen();
  Task<Ref<IGlobalErrorScreen>> LoadGameErrorScreen();
  void UseErrorScreen(Ref<IGlobalErrorScreen> screen);
  void HandleNetworkError(const network::ClientErrorData& error);
  void TellNetworkError(const network::ClientErrorData& error);
  // Starts afresh where the network was lost while the player could go on, and leads them where they want to go now.
  // Answers whether it was.
  bool MakeUpForLostNetwork(Ref<ISceneContext> next);
  bool BreakOffIfInVain(Ref<ISceneContext> next);
  void StartAfresh() const;
  void HandleLoadingException(const std::exception_ptr& failure);
  void HandleLoadingError(ErrorScreenAnalyticData data, std::function<void()> retry);
  Task<> HandleError(ErrorScreenAnalyticData data, std::function<void()> action);
  void HandleRenewedUser(host::ProfileUser user);
  Task<> ShowErrorScreen(ErrorScreenAnalyticData data);
  Task<> ShowLoader();

  Ctx _ctx;
  Ref<Command<AppFocusChangedEvent>> _focusChanged = AddTo(this, New<Command<AppFocusChangedEvent>>());
  Ref<Command<>> _userLogout = AddTo(this, New<Command<>>());
  Ref<Property<bool>> _isNetworkAvailable = AddTo(this, New<Property<bool>>(true));
  Ref<UserUpdateEntity> _userUpdateEntity;
  Ref<AppUiView> _appUiView;
  Ref<UiRaycastBlockerView> _uiRaycastBlocker;
  Ref<LoaderScreenEntity> _loaderScreenEntity;
  network::ClientConfig _clientConfig;
  Ref<network::NetworkClientEntity> _networkClient;
  Ref<network::SocketClient> _socketClient;
  Ref<GlobalErrorScreenEntity> _errorScreenEntity;
  Ref<config::IFeatures> _features;
  Ref<content::ICatalogCollection> _catalogs;
  Ref<SceneHubLogic> _sceneHub;

  std::string _stage = "Start";
  bool _isNetworkErrorOccured = false;
  // The player hasn't noticed yet.
  std::optional<network::ClientErrorData> _lostNetwork;
  // Where they want to go, until they are there or it can't be had.
  Ref<ISceneContext> _destination = _ctx.FirstScene;
  bool _isHandlingError = false;
  // Those for which the sign is shown.
  int _waits = 0;
  double _startTime = The<Clock>().RealTime();
  // Ends when the player has dismissed the screen.
  Task<> _errorScreenShown = Task<>::Done();
  // One who came while an error was being handled.
  std::optional<host::ProfileUser> _renewedUser;
};

}  // namespace app
