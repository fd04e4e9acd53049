/*
 * Runs the ways into the town as chains of awaited steps. `Reload`, `ChangePlayer` and `ReLogin`
 * go through `LeaveTown` and then `EnterTown`, and differ in what lies between: nothing, the end
 * of the session, or a logout and a new login. `EnterTown` repeats the sign-in until there is a
 * token and a user id, and only then loads resources, scene and player data. The id travels in the
 * shared `UserId` property, which `Auth` fills and `LoadApiData` reads. `Step` ends the chain with
 * an exception once the path is disposed.
 */
#include "game/legacy/root/LoadingPath.h"

#include "engine/assets/SceneLoader.h"
#include "engine/files/Preferences.h"
#include "engine/streams/MessageBroker.h"
#include "engine/tasks/AwaitStream.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/analytics/older/LoadingAnalytics.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/player/AvatarData.h"
#include "game/api/socket/ApiWebSocket.h"
#include "game/config/game/GameConfig.h"
#include "game/core/graph/StateMachine.h"
#include "game/host/older/INativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/config/UserConfigEntity.h"
#include "game/legacy/config/start/AuthorizationLoop.h"
#include "game/legacy/config/start/StartErrors.h"
#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/WelcomeScreen.h"
#include "game/legacy/global/loading/LoadingUI.h"
#include "game/legacy/maps/SceneConstants.h"
#include "game/legacy/partners/subscription/TovnikGlintraSubscriptionEvent.h"
#include "game/legacy/root/PlayerData.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace legacy {

namespace {

using Self = LoadingPath;
using host::GameTypes;
using host::NativeBridgeJsonBuilder::CreateTypeData;

// What is remembered of the player's subscription.
constexpr std::string_view SubscriptionKeys[] = {TovnikGlintraSubscriptionEvent::TemporaryGlintraActivatedKey,
                                                 TovnikGlintraSubscriptionEvent::GlintraActivatedKey};

void Tell(AuthMessageType type) { The<MessageBroker>().Publish(AuthMessage{type}); }

// Whoever comes next hears no news of the one before, nor does the device take them for that one.
void EndSession() {
  api::ApiWebSocket::Instance()->Disconnect();
  for (auto key : SubscriptionKeys) The<Preferences>().Remove(key);
  The<api::AvatarStaticData>().Forget();
}

// Whoever comes next starts with nothing of the one before, and hears no answer that is still on its way.
void ForgetPlayer() {
  auto known = config::GameConfig::Instance();
  auto config = New<config::GameConfig>();
  // Only these three values outlive the player. The rest starts from a fresh config, the token
  // included, so `NativeAuth` has to load the user's config again.
  config->EnvironmentConfig = known->EnvironmentConfig;
  config->SetLocale(known->Locale());
  config->InviteCodeReceived = known->InviteCodeReceived;
  config::GameConfig::SetInstance(config);
  The<api::ApiData>().EndAll();
}

}  // namespace

LoadingPath::LoadingPath(Ctx ctx)
    : _ctx(std::move(ctx)),
      _errors(AddTo(this, New<StartErrors>({.NativeErrorScreen = _ctx.NativeErrorScreen,
                                            .UseNative = _ctx.UseNativeErrorScreen}))) {}

Task<> LoadingPath::Reload() {
  co_await LeaveTown();
  co_await EnterTown();
}

Task<> LoadingPath::ChangePlayer() {
  co_await LeaveTown();
  EndSession();
  co_await EnterTown();
}

// Unlike `ChangePlayer`, this one tells the host of the logout and always shows the welcome.
// `SignIn` ends the session itself, so that isn't done here.
Task<> LoadingPath::ReLogin() {
  co_await LeaveTown();
  LogOut();
  co_await SignIn();
  co_await EnterTown();
}

Task<> LoadingPath::ReturnFromMiniGame() {
  co_await Step("cloudsToLoad", &Self::ShowClouds);
  // What the player has won there counts in the town.
  co_await The<minigames::frame::MiniGameTovnikMediator>().WhenReported();
  co_await Reload();
}

Task<> LoadingPath::AskToTryAgain() { return _errors->AskToTryAgain(); }

Task<> LoadingPath::LeaveTown() {
  // What comes to the player by itself would come behind the clouds, and never again.
  core::graph::StateMachine::ChangeState("Idle");
  co_await Step("showClouds", &Self::ShowClouds);
  // The clouds are up by now, so nobody sees the town end. It ends before its player's data is
  // forgotten and before the empty scene replaces its own.
  TryInvoke(_ctx.ReleaseTown);
  ForgetPlayer();
  co_await Step("loadEmptyScene", &Self::LoadEmptyScene);
}

// `Auth` is skipped when there is no token. After a sign-in both are tried again from the start:
// without a token, `NativeAuth` says no, `SignIn` runs, `NativeAuth` reads the new token, and
// `Auth` may still find no id and lead to another `SignIn`.
Task<> LoadingPath::EnterTown() {
  while (!(co_await Step("nativeAuth", &Self::NativeAuth) && co_await Step("auth", &Self::Auth))) co_await SignIn();
  co_await Step("loadResources", &Self::LoadResources);
  co_await Step("loadTovnikScene", &Self::LoadTownScene);
  co_await Step("loadApiData", &Self::LoadApiData);
  co_await Step("completeLoading", &Self::CompleteLoading);
  co_await Step("cloudsToGameLoop", &Self::HideClouds);
}

Task<> LoadingPath::SignIn() {
  EndSession();
  // Told once for each sign-in, before the loop: a login that fails leads back to the welcome, not
  // to this.
  if (!_ctx.IsUserRegionAllowed()) co_await Step("showForbiddenRegion", &Self::ShowForbiddenRegion);
  do {
    co_await Step("showWelcome", &Self::ShowWelcome);
    co_await Step("cloudsToNativeLogin", &Self::ShowClouds);
  } while (!co_await Step("nativeLogin", &Self::NativeLogin));
}

// Throwing, rather than returning, ends all the coroutines that wait for this one, so no caller
// has to check after each step. A step that fails by itself passes its exception on and logs no
// exit.
template <class T>
Task<T> LoadingPath::Step(std::string name, Task<T> (LoadingPath::*step)()) {
  // Another way may have been taken while this one waited for something between its steps.
  if (IsDisposed()) throw OperationCancelled();
  Log::Info("[GameLoopState][Enter] {}", name);
  // Tasks start at once, so this spans only what the step does before its first wait, not the
  // whole of it.
  auto entering = New<analytics::LoadingAnalytics>("SetGameLoopState: " + name, 1.0f);
  Task<T> work = (this->*step)();
  std::exchange(entering, nullptr)->Dispose();
  auto leave = [](LoadingPath& path, const std::string& name) {
    Log::Info("[GameLoopState][Exit] {}", name);
    // Checked after the work too, so that a result which came too late isn't used.
    if (path.IsDisposed()) throw OperationCancelled();
  };
  if constexpr (std::is_void_v<T>) {
    co_await work;
    leave(*this, name);
  } else {
    T result = co_await work;
    leave(*this, name);
    co_return result;
  }
}

Task<> LoadingPath::ShowClouds() {
  co_await GlobalUI::Loading()->Show();
  // Only when the clouds cover it, or the player would see the welcome vanish.
  GlobalUI::WelcomeScreen()->Disable();
}

Task<> LoadingPath::HideClouds() { return GlobalUI::Loading()->Hide(); }

Task<> LoadingPath::LoadEmptyScene() { co_await The<SceneLoader>().Load(SceneConstants::LoadingSceneName); }

Task<> LoadingPath::LoadTownScene() { co_await The<SceneLoader>().Load(SceneConstants::MainSceneName); }

Task<bool> LoadingPath::NativeAuth() {
  co_await _ctx.UserConfig->LoadAsync();
  co_return config::GameConfig::Instance()->UserConfig.HasToken();
}

Task<bool> LoadingPath::Auth() {
  // Nobody counts as signed in while the answer is awaited. An empty id from the loop is stored as
  // well and makes this return false, which sends `EnterTown` to `SignIn`.
  _ctx.UserId->Set("");
  auto authorization = AddTo(this, New<AuthorizationLoop>({
                                       .NativeBridge = _ctx.NativeBridge,
                                       .InitialJsonContent = _ctx.InitialJson,
                                       .NativeErrorScreen = _ctx.NativeErrorScreen,
                                       .UseNative = _ctx.UseNativeErrorScreen,
                                   }));
  std::string id = co_await authorization->UserIdChanged();
  authorization->Dispose();
  _ctx.UserId->Set(id);
  co_return !id.empty();
}

Task<> LoadingPath::LoadResources() { return _ctx.LoadResources(); }

// The path owns the data, so it stays for as long as the path does, which is also the player's
// time in the town.
Task<> LoadingPath::LoadApiData() { return AddTo(this, New<PlayerData>(_ctx.UserId->Value()))->Load(); }

Task<> LoadingPath::CompleteLoading() {
  // With two loads pending, the counter has to fall from 2 to 0. The path may be left during that
  // wait, and `Step` would notice only after `ShowTown` had been called, hence the check of its
  // own.
  co_await WaitUntil([this] { return _ctx.LoadingCounter->Value() < 1; });
  if (IsDisposed()) throw OperationCancelled();
  Log::Info("LOADED");
  TryInvoke(_ctx.ShowTown);
}

Task<> LoadingPath::ShowWelcome() {
  auto screen = GlobalUI::WelcomeScreen();
  CompletionSource<> entered;
  screen->SetEnterAction([entered] { entered.Complete(); });
  screen->Enable();
  // Not awaited: the welcome is enabled beneath the clouds, and the player may enter while they
  // still part.
  GlobalUI::Loading()->Hide();
  SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), analytics::AnalyticsEvents::welcome_screen_shown);
  co_await entered.GetTask();
}

Task<> LoadingPath::ShowForbiddenRegion() { return _errors->TellOfForbiddenLocation(true); }

// A cancelled login is asked for again at once, without the welcome in between. So "cancel",
// "cancel", "success" makes three requests and returns true, while any other answer returns false
// and `SignIn` shows the welcome again.
Task<bool> LoadingPath::NativeLogin() {
  while (true) {
    Tell(AuthMessageType::UserLoggedIn);
    auto answer = co_await _ctx.NativeBridge->Ask<host::LogInResponse>(CreateTypeData(GameTypes::USER_LOGIN_REQUEST));
    if (answer.Result != "cancel") co_return answer.Result == "success";
  }
}

void LoadingPath::LogOut() {
  // Emptied first, so that whoever hears the message finds nobody signed in.
  _ctx.UserId->Set("");
  Tell(AuthMessageType::UserLoggedOut);
  _ctx.NativeBridge->SendToNative(CreateTypeData(GameTypes::USER_LOGOUT));
}

}  // namespace legacy
