/*
 * Runs the merge mini game: it shows the loading screen, loads an empty scene, builds the game
 * with fresh services and tries again when loading fails. RunGame is started by the constructor
 * and again when the game asks for a restart. It is a coroutine, and the entity may be disposed of
 * during its waits, so it checks for that before it goes on. Quit, called by the game or after too
 * many tries, tells the owner and disposes of the entity.
 */
#include "game/legacy/merge/Merge2MiniGameEntity.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/app/AppConfig.h"
#include "game/config/game/GameConfig.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/catalogs/CatalogCollection.h"
#include "game/host/older/NativeBridge.h"
#include "game/legacy/account/DeviceSettings.h"
#include "game/legacy/config/start/AuthorizationLoop.h"
#include "game/legacy/global/errors/ErrorUI.h"
#include "game/legacy/global/loading/CloudsLoader.h"
#include "game/legacy/maps/SceneConstants.h"
#include "game/legacy/merge/PluginHapticLogic.h"
#include "game/minigames/merge/analytics/LegacyAnalyticsEntity.h"
#include "game/network/client/NetworkClientEntity.h"
#include "game/town/minigames/merge/Merge2SceneLogic.h"

namespace legacy {

using town::minigames::Merge2SceneLogic;

// The task isn't awaited, so the constructor returns before the game is open.
Merge2MiniGameEntity::Merge2MiniGameEntity(Ctx ctx) : _ctx(std::move(ctx)) { RunGame(); }

Merge2MiniGameEntity::~Merge2MiniGameEntity() = default;

Task<> Merge2MiniGameEntity::RunGame() {
  // Counts the loads in one run: `tries` is 0 and 1 for the two of them, and at 2 the third pass
  // quits. A restart is a new run and counts from 0 again.
  constexpr int MostTries = 2;
  constexpr float Patience = 15;
  co_await GlobalUI::Loading()->Show();
  int tries = 0;
  // The step of the loop awaits `_errorScreen`, so the next try begins only when the screen that
  // the game has put up is over.
  for (bool isOpen = false; !isOpen; co_await _errorScreen) {
    // There is no game yet in the very first run. After a failed load, or at a restart, the old
    // one is still there and has to end first.
    if (_game && !IsDisposed()) {
      EndGame();
      // An old token may be what has ended the last one. The host may never answer.
      co_await WhenAny(RenewUser(The<host::NativeBridgeInstance>().Bridge), Delay(Patience, TimeKind::Awake));
    }
    if (IsDisposed()) co_return;
    // Its own part of the backend may be down for long while the town's is not.
    if (tries++ == MostTries) co_return Quit();
    // So that nothing is left of the town, or of the game as it was before.
    co_await The<SceneLoader>().Load(SceneConstants::LoadingSceneName);
    if (IsDisposed()) co_return;
    _game = AddTo(this, MakeGame());
    auto result = co_await _game->LoadAsync();
    isOpen = result.IsSuccess;
  }
  if (!IsDisposed()) GlobalUI::Loading()->Hide();
}

void Merge2MiniGameEntity::OnDispose() {
  EndGame();
  // The next tap on it answers an error of the town.
  if (!_errorScreen.IsDone()) GlobalUI::Error()->SetButtonCallback(ErrorScreenType::CommonError, {});
}

void Merge2MiniGameEntity::EndGame() {
  // The game goes before the services, because it has been given the client, the analytics and the
  // haptics among them.
  if (_game) _game->Dispose();
  _services.reset();
}

Ref<Merge2SceneLogic> Merge2MiniGameEntity::MakeGame() {
  // `emplace` drops whatever an earlier game had and begins with an empty set, which lives until
  // EndGame resets it.
  auto& services = _services.emplace();
  auto backend = config::GameConfig::Instance()->Backend();
  auto client = New<network::NetworkClientEntity>({.Config = backend, .IsNetworkAvailable = New<Property<bool>>(true)});
  auto focusChanged = AddTo(services, New<Command<app::AppFocusChangedEvent>>());
  AddTo(services, New<app::AppFocusMonitoringLogic>({.ApplicationFocusChanged = focusChanged}));
  auto haptics = AddTo(services, New<PluginHapticLogic>());
  auto report = [](const std::string& event, const std::string& json) {
    The<analytics::AnalyticsApi>().ReportEvent(event, json);
  };
  // Its callbacks lead back here. Restart begins another RunGame, which ends this game before it
  // makes the next. The task of the error screen is both kept, for RunGame to await and OnDispose
  // to check, and returned to the game.
  return New<Merge2SceneLogic>({
      .AppConfig = The<Assets>().Load<app::AppConfig>("config/AppConfig"),
      .NetworkClientConfig = backend,
      .NetworkClient = AddTo(services, client),
      .Catalogs =
          New<content::AssetsCatalogCollection>(The<Assets>().Load<content::CatalogsConfig>("config/CatalogsConfig")),
      .Loader = New<CloudsLoader>(),
      .Quit = OnBehalfOf(this, [this] { Quit(); }),
      .Restart = OnBehalfOf(this, [this] { RunGame(); }),
      .Analytics = AddTo(services, New<minigames::merge::LegacyAnalyticsEntity>(
                                       {.LegacySendAnalyticsEvent = report, .TallyxAnalytics = _ctx.TallyxAnalytics})),
      .PlayHaptic = [haptics](auto type) { haptics->Play(type); },
      .ShowErrorScreen = [this](auto) { return _errorScreen = ShowErrorScreen(); },
      .ApplicationFocused = focusChanged,
      .ToggleNetworkSyncTime2 = _ctx.GetFeatureToggle("toggle-merge-sync-time-2"),
      .ToggleOrdersEmulationEnabled = _ctx.GetFeatureToggle("toggle-merge-orders-emulation-enabled"),
      .SoundSettingsPrefs = New<config::SettingsPreferences>(SoundStatePref, true),
  });
}

Task<> Merge2MiniGameEntity::ShowErrorScreen() {
  constexpr float SecondsToTryAgain = 5;
  if (_ctx.UseNativeErrorScreen->Value()) {
    if (co_await _ctx.NativeErrorScreen->ShowScreenAndWaitButtonClick(host::NativeErrorScreenType::COMMON)) co_return;
    Log::Error("show error screen fail");
    // When the native screen fails, nobody can press a button, so a pause of 5 seconds takes its
    // place and keeps the tries from following each other at once.
    co_return co_await Delay(SecondsToTryAgain, TimeKind::Real);
  }
  CompletionSource<> pressed;
  auto errors = GlobalUI::Error();
  for (int text : {0, 1}) errors->GetScreen(ErrorScreenType::CommonError)->SetText("", text);
  // The callback has its own copy of `pressed`, which completes the task awaited below.
  errors->SetButtonCallback(ErrorScreenType::CommonError, [pressed] { pressed.Complete(); });
  errors->ShowScreen(ErrorScreenType::CommonError);
  co_await pressed.GetTask();
  // The screen is shared with the town, so the callback is taken away after the tap. If the entity
  // is disposed of before that, OnDispose does it.
  errors->SetButtonCallback(ErrorScreenType::CommonError, {});
}

void Merge2MiniGameEntity::Quit() {
  // The owner is told first, while `_ctx` is still there, and nothing of the entity is used after
  // Dispose.
  TryInvoke(_ctx.QuitGame);
  Dispose();
}

}  // namespace legacy
