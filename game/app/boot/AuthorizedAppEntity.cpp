/*
 * Loads a signed-in user's game in three parts, own parts, backend and town, and later changes and
 * reloads scenes. `LoadAsync` runs the parts in order; the steps record their names in `_stage`,
 * and `CantLoad` is asked after waits, so loading stops once the state is disposed or the network
 * is lost. The blocker made by `InitAppUI` keeps touches off while something loads or an error is
 * handled. A town that fails to load leads to a fresh state, a failed scene change to another
 * reload.
 */
#include "game/app/boot/AuthorizedAppEntity.h"

#include "engine/frame/Clock.h"
#include "engine/tasks/IgnoreFailure.h"
#include "engine/tasks/UntilAnswered.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/loading/LoadingStepAnalytics.h"
#include "game/analytics/named/Extensions.h"
#include "game/api/ApiSession.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/app/AppConfig.h"
#include "game/app/authorization/LogoutLogic.h"
#include "game/app/authorization/UserUpdateEntity.h"
#include "game/app/scenes/LoaderScreenEntity.h"
#include "game/app/scenes/SceneFactory.h"
#include "game/app/scenes/SceneHubLogic.h"
#include "game/app/ui/AppUiView.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/FeaturesEntity.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/TemplateContent.h"
#include "game/content/catalogs/CatalogCollection.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/host/requests/Requests.h"
#include "game/network/client/NetworkClientEntity.h"
#include "game/network/endpoints/StartupRequests.h"
#include "game/network/socket/SocketClient.h"

namespace app {

namespace {

network::ClientConfig ClientConfigOf(const host::Profile& profile) {
  auto proxy = profile.Proxy.value_or(host::ProfileProxy());
  return {
      .Host = profile.ApiHost,
      .UserToken = profile.User.Token,
      .AuthType = network::AuthType::OAuth,
      .Proxy = {proxy.Host, proxy.Port, proxy.Login, proxy.Password},
      .VelkoHost = profile.VelkoHost,
  };
}

}  // namespace

AuthorizedAppEntity::AuthorizedAppEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, New<AppFocusMonitoringLogic>({.ApplicationFocusChanged = _focusChanged}));
  // Logout and user update are set up before `Start`, so `_userUpdateEntity` is there whenever
  // loading code asks it.
  InitLogout();
  InitUserUpdate();

  auto debug = AddTo(this, New<DebugPanelWrapper>());
  auto reload = [this, debug] {
    debug->HideDebugPanel();
    ReloadScene(New<TovnikSceneContext>(), true);
  };
  debug->AddOption("Game Reload", reload, "Default");
}

AuthorizedAppEntity::~AuthorizedAppEntity() = default;

Task<> AuthorizedAppEntity::LoadAsync() {
  using Self = AuthorizedAppEntity;
  try {
    for (auto load : {&Self::LoadOwnParts, &Self::LoadFromBackend, &Self::LoadTown}) {
      co_await (this->*load)();
      // A part that stopped early returns normally, so the check is repeated here to keep the next
      // part from running on what is missing.
      if (CantLoad()) co_return;
    }
  } catch (...) {
    HandleLoadingException(std::current_exception());
  }
}

Task<> AuthorizedAppEntity::LoadOwnParts() {
  // The UI comes first, as it makes the blocker that is turned on next. Before it is there,
  // `ToggleBlockRaycast` can only log an error.
  RunStep("InitAppUI", "init_app_ui", &AuthorizedAppEntity::InitAppUI);
  _stage = "ToggleBlockRaycast";
  ToggleBlockRaycast(true);
  RunStep("InitLoaderScreen", "init_loader_screen", &AuthorizedAppEntity::InitLoaderScreen);
  RunStep("InitNetworkClient", "init_network_client", &AuthorizedAppEntity::InitNetworkClient);
  co_await AwaitStep("InitErrorScreen", "init_error_screen", [this] { return InitErrorScreen(); });
}

Task<> AuthorizedAppEntity::LoadFromBackend() {
  co_await AwaitStep("LoadedRequestPost", "send_tovnik_loaded", [this] { return TellLoaded(); });
  if (CantLoad()) co_return;
  co_await AwaitStep("RefreshRequestPost", "send_tovnik_refresh", [this] { return Refresh(); });
  if (CantLoad()) co_return;
  // The host tells of it at any time, also while a game is played.
  auto refresh = [client = Quietly(_networkClient)] { return network::RefreshRequest(client).PostAsync(); };
  AddTo(this, _ctx.SubscriptionStatusChanged->Subscribe([=, this] { UntilAnswered(*this, refresh); }));

  // Toggles that can't be read are no fault of the next stage.
  _ctx.Profile.AppVersionInfo();
  // `InitCatalogCollection` asks a toggle which catalogs to use, so the toggles have to be there
  // before it.
  RunStep("InitFeatureToggles", "init_feature_toggles", &AuthorizedAppEntity::InitFeatureToggles);
  co_await AwaitStep("InitCatalogCollection", "init_content_catalogs", [this] { return InitCatalogCollection(); });
}

Task<> AuthorizedAppEntity::LoadTown() {
  RunStep("InitSceneHub", "init_scene_hub", &AuthorizedAppEntity::InitSceneHub);
  _stage = "LoadTovnikScene";
  // A scene chosen for this state, at first `FirstScene`, wins over the town. It is forgotten only
  // once the load is over, so after a break-off in between it is still known where the player was
  // going.
  auto scene = _destination ? _destination : New<TovnikSceneContext>();
  OperationResult result = co_await _sceneHub->LoadSceneAsync(scene, true);
  if (CantLoad()) co_return;
  _destination = nullptr;
  if (result.IsSuccess) co_return co_await ShowGame();

  analytics::LoadingStepAnalytics step("tovnik_scene_load_fail", _ctx.Analytics);
  Log::Error("Tovnik loading failed");
  // The report names both levels: the stage "LoadTovnikScene" and a scene error "Timeout" give
  // "LoadTovnikScene.Timeout".
  HandleLoadingError({AnalyticsCode::TOVNIK_INIT_ERROR, result.ErrMessage, _stage + "." + result.ErrName},
                     [this] { StartAfresh(); });
}

Task<> AuthorizedAppEntity::ShowGame() {
  auto output = _ctx.NativeClient->Output();
  auto canSend = _ctx.CanSendProgressNativeRequest;
  co_await AwaitStep("AppLoadingProgressRequestSend", "tovnik_scene_load_success",
                     [=] { return IgnoreFailure(host::AppLoadingProgressRequest(output, canSend).Send(100)); });
  if (CantLoad()) co_return;
  co_await AwaitStep("ReadyForShowRequestSend", "send_ready_for_show",
                     [=] { return IgnoreFailure(host::ReadyForShowRequest(output, canSend).Send()); });
  // By now the flag may be that of the next login.
  if (IsDisposed()) co_return;
  // The next login sets it to true again when it receives its configuration. A state started
  // through `End` or after a renewal involves no login and finds it as it was left here.
  canSend->Set(false);
  // From here on the host shows its loader only when it is asked to, also for what fails now.
  _stage = "HideLoaderScreen";
  _loaderScreenEntity->Activate();
  // Touches stay blocked if a renewal is under way or the loader is still wanted. Unblocking is
  // then left to the loader's hidden handler, or the whole state is replaced.
  if (CantLoad() || _userUpdateEntity->IsUpdating() || _loaderScreenEntity->IsWanted()) co_return;

  _stage = "ToggleBlockRaycast";
  ToggleBlockRaycast(false);
}

void AuthorizedAppEntity::RunStep(std::string_view stage, std::string step, void (AuthorizedAppEntity::*work)()) {
  // Set before the work and not reset afterwards, so that after an exception it still names the
  // step that failed.
  _stage = stage;
  analytics::LoadingStepAnalytics timing(std::move(step), _ctx.Analytics);
  (this->*work)();
}

// The arguments are taken by value because the coroutine can outlive the caller's temporaries, and
// they have to last until `work` is over. `timing` lives in the coroutine too, so the step
// includes the whole wait.
Task<> AuthorizedAppEntity::AwaitStep(std::string stage, std::string step, std::function<Task<>()> work) {
  _stage = std::move(stage);
  analytics::LoadingStepAnalytics timing(std::move(step), _ctx.Analytics);
  co_await work();
}

void AuthorizedAppEntity::InitLogout() {
  // Sent for each wish to log out, also when the host doesn't agree to it, as it is independent of
  // `LogoutLogic`.
  AddTo(this, _userLogout->Subscribe([this] {
    analytics::SendBasicAnalyticsEvent(*_ctx.Analytics, analytics::AnalyticsEvents::log_out);
  }));
  AddTo(this, New<LogoutLogic>(
                  {.NativeClient = _ctx.NativeClient, .UserLogout = _userLogout, .SetAnonymous = _ctx.SetAnonymous}));
}

void AuthorizedAppEntity::InitUserUpdate() {
  auto showError = [this](std::string name, std::string message) {
    HandleError({AnalyticsCode::USER_UPDATE_ERROR, std::move(message), std::move(name)}, [this] { StartAfresh(); });
  };
  _userUpdateEntity = AddTo(this, New<UserUpdateEntity>({
                                      .NativeClient = _ctx.NativeClient,
                                      .ShowError = showError,
                                      .UserUpdateRestart = [this](auto user) { HandleRenewedUser(std::move(user)); },
                                      .ShowLoader = [this] { return ShowLoader(); },
                                  }));
}

void AuthorizedAppEntity::InitAppUI() {
  auto config = _ctx.AppConfig->AppUiConfig;
  _appUiView = AddTo(this, content::AsTemplateContent(config->AppUiViewTemplate))->Get();
  _uiRaycastBlocker =
      AddTo(this, content::AsTemplateContent(config->UiRaycastBlocker, _appUiView->CommonRoot.Get()))->Get();
  _uiRaycastBlocker->Owner().SetActive(false);
}

void AuthorizedAppEntity::InitLoaderScreen() {
  _loaderScreenEntity =
      AddTo(this, New<LoaderScreenEntity>({
                      .NativeClient = _ctx.NativeClient,
                      .LoaderShownHandler = [this] { ToggleBlockRaycast(true); },
                      .LoaderHiddenHandler = [this] { ToggleBlockRaycast(false); },
                      .TellOfWait = [this](double begunAt, auto isOver) { TellOfWait(begunAt, isOver); },
                  }));
}

void AuthorizedAppEntity::InitNetworkClient() {
  _clientConfig = ClientConfigOf(_ctx.Profile);
  AddTo(this, New<api::ApiSession>(_clientConfig, _ctx.Profile.User.Uid));
  // The arcade games speak to the backend in their own way, and are the first to hear that the token has expired.
  AddTo(this, The<api::ErrorHandler>().ErrorReceived().Subscribe([this](api::ErrorType type, bool) {
    // Given the code 401, an expired token takes the same way through `HandleNetworkError` as an
    // error that `_networkClient` reports.
    if (type == api::ErrorType::TokenError) HandleNetworkError({.HttpCode = Unauthorized});
  }));
  _networkClient = AddTo(
      this, New<network::NetworkClientEntity>({.Config = _clientConfig, .IsNetworkAvailable = _isNetworkAvailable}));
  AddTo(this, _networkClient->OnError().Subscribe(
                  [this](const network::ClientErrorData& error) { HandleNetworkError(error); }));

  _socketClient =
      AddTo(this, New<network::SocketClient>({.Token = _clientConfig.UserToken, .Host = _clientConfig.VelkoHost}));
  _socketClient->Connect(_ctx.Profile.User.Uid);
  AddTo(this, _focusChanged->Subscribe([this](AppFocusChangedEvent focus) {
    focus.IsFocused ? _socketClient->Connect(_ctx.Profile.User.Uid) : _socketClient->Disconnect();
  }));
}

void AuthorizedAppEntity::InitFeatureToggles() {
  _features = AddTo(this, New<config::FeaturesEntity>({.Config = _ctx.AppConfig->FeaturesConfig}));
  _features->AddExternalFeatures(_ctx.Profile.AppVersionInfo());
}

Task<> AuthorizedAppEntity::InitCatalogCollection() {
  // The catalogs are asked for in either case. With the toggle off the answer doesn't matter and
  // those of the app's config are used. With it on, an answer is used, and none at all throws,
  // which `LoadAsync` catches while the stage is still "InitCatalogCollection".
  auto served = co_await network::ContentCatalogsRequest(_networkClient).GetAsync();
  if (CantLoad()) co_return;
  if (!_features->GetFeature(config::FeatureNames::ExternalCatalog)->CurrentValue()) {
    _catalogs = New<content::AssetsCatalogCollection>(_ctx.AppConfig->CatalogsConfig);
  } else if (served) {
    _catalogs = New<content::CatalogCollection>(*served);
  } else {
    throw Failure("The backend has not told its catalogs");
  }
}

void AuthorizedAppEntity::InitSceneHub() {
  // The features, catalogs, clients and loader are passed as they are now, so the steps that make
  // them have to run before this.
  auto factory = New<SceneFactory>({
      .AppConfig = _ctx.AppConfig,
      .Features = _features,
      .Catalogs = _catalogs,
      .NetworkClientConfig = _clientConfig,
      .NetworkClient = _networkClient,
      .NativeClient = _ctx.NativeClient,
      .Analytics = _ctx.Analytics,
      .TallyxAnalytics = _ctx.TallyxAnalytics,
      .LoadScene = [this](Ref<ISceneContext> context) { LoadScene(context, false); },
      .UserLogout = _userLogout,
      .ReloadScene = [this](Ref<ISceneContext> context) { ReloadScene(context, true); },
      .Profile = _ctx.Profile,
      .DeepLinks = _ctx.DeepLinks,
      .SocketClient = _socketClient,
      .Loader = _loaderScreenEntity,
      .ShowErrorScreen = [this](ErrorScreenAnalyticData data) { return ShowErrorScreen(std::move(data)); },
      .ApplicationFocused = _focusChanged,
      .SubscriptionStatusChanged = _ctx.SubscriptionStatusChanged,
      .SoundSettingsPrefs = New<config::SettingsPreferences>("SETTINGS_SOUND_ENABLED", true),
      .CanSendProgressNativeRequest = _ctx.CanSendProgressNativeRequest,
      .IsStepsEnabled = _ctx.IsStepsEnabled,
  });
  AddTo(this, factory);
  _sceneHub = AddTo(this, New<SceneHubLogic>({.SceneFactory = factory, .Loader = _loaderScreenEntity}));
}

Task<> AuthorizedAppEntity::TellLoaded() { co_await network::LoadedRequest(_networkClient).PostAsync(); }

Task<> AuthorizedAppEntity::Refresh() { co_await network::RefreshRequest(_networkClient).PostAsync(); }

Task<> AuthorizedAppEntity::UpdateFeatureToggles() {
  auto info = co_await network::AppVersionRequest(_networkClient, _ctx.Profile.Version).GetAsync();
  if (info && !IsDisposed()) _features->AddExternalFeatures(info->FeatureToggles);
}

Task<> AuthorizedAppEntity::LoadScene(Ref<ISceneContext> context, bool reload) {
  // A lost network ends this load here, as `MakeUpForLostNetwork` then starts afresh with
  // `context` as the goal.
  if (IsDisposed() || MakeUpForLostNetwork(context)) co_return;
  auto result = co_await _sceneHub->LoadSceneAsync(context, reload);
  if (result.IsSuccess) co_return;
  // A failed scene that offers no way out is tried again itself. With a way out W and no error
  // name, W is loaded at once; with W and the name "Full", the error is handled first and W is
  // what its retry loads.
  auto goOn = [this, next = result.WayOut ? result.WayOut : context] { ReloadScene(next, true); };
  // A scene that calls it no error has the player told where it leads them.
  if (result.WayOut && result.ErrName.empty()) co_return goOn();
  HandleLoadingError({AnalyticsCode::LOAD_SCENE_ERROR, result.ErrMessage, result.ErrName}, goOn);
}

Task<> AuthorizedAppEntity::ReloadScene(Ref<ISceneContext> context, bool updateUser) {
  if (IsDisposed()) co_return;
  ToggleBlockRaycast(true);
  // Also while the backend takes its time.
  auto covered = ShowLoader();
  if (_lostNetwork) co_await covered;
  if (BreakOffIfInVain(context)) co_return;
  // The loader comes up while the requests run, and `covered` is awaited only after them, so the
  // two waits overlap. Each await is followed by `BreakOffIfInVain`, as the state may end or the
  // network go meanwhile.
  if (updateUser) {
    co_await Refresh();
    if (BreakOffIfInVain(context)) co_return;
    co_await UpdateFeatureToggles();
    if (BreakOffIfInVain(context)) co_return;
  }
  co_await covered;
  if (!BreakOffIfInVain(context)) LoadScene(context, true);
}

// While an error is handled, `false` still leaves the blocker on, so `_isHandlingError` has to be
// cleared before a call can unblock.
void AuthorizedAppEntity::ToggleBlockRaycast(bool isBlocked) {
  // A loader that was on its way out must not let anybody touch what is about to end.
  if (_uiRaycastBlocker) return _uiRaycastBlocker->Owner().SetActive(isBlocked || _isHandlingError);
  Log::Error("Tried to set raycast blocker {}, but there is no blocking object", isBlocked ? "enabled" : "disabled");
}

Task<> AuthorizedAppEntity::TellOfWait(double begunAt, std::function<bool()> isOver) {
  constexpr double Patience = 0.5;
  // The patience counts from `begunAt`, not from this call: a wait begun at 10 and told of at 10.3
  // shows the sign at 10.5. One that is over by then never shows it.
  co_await WaitUntil([&] { return isOver() || The<Clock>().RealTime() >= begunAt + Patience; });
  if (isOver()) co_return;
  // Waits can overlap, so they are counted. With two of them, the first to end takes `_waits` from
  // 2 to 1 and the sign stays; the second takes it to 0 and hides it.
  ToggleWaitSign(++_waits > 0);
  co_await WaitUntil(isOver);
  ToggleWaitSign(--_waits > 0);
}

void AuthorizedAppEntity::ToggleWaitSign(bool isOn) const {
  if (_uiRaycastBlocker) _uiRaycastBlocker->WaitSign->SetActive(isOn);
}

}  // namespace app
