/*
 * Builds the game from its parts and wires them together. The constructor makes what must exist
 * before the configurations are there: the bridge to the host, error screens, analytics and the
 * game loop. LoadGame then waits for the configurations, adds features, resources, seasons,
 * minigames and the scene, and logs in last. From there the loop calls back into LoadResources and
 * ShowTown. The parts share observables and commands handed over in their contexts, and AddTo ties
 * their lives to this entity.
 */
#include "game/legacy/root/GameEntity.h"

#include "engine/assets/Assets.h"
#include "engine/frame/Clock.h"
#include "engine/host/Application.h"
#include "engine/scene/Instantiate.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/MessageBroker.h"
#include "engine/tasks/Combine.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/analytics/older/LoadingAnalytics.h"
#include "game/analytics/older/TallyxAnalyticsEntity.h"
#include "game/analytics/older/TechAnalytic.h"
#include "game/analytics/older/TechAnalyticMetricData.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/requests/Api.h"
#include "game/config/features/FeaturesConfig.h"
#include "game/config/game/GameConfig.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/localization/Localization.h"
#include "game/host/older/NativeBridgeEntity.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/host/older/NativeEntity.h"
#include "game/host/older/NativeErrorScreenLogic.h"
#include "game/legacy/account/DeviceSettings.h"
#include "game/legacy/analytics/AnalyticsMeta.h"
#include "game/legacy/config/Configurations.h"
#include "game/legacy/config/features/FeatureNames.h"
#include "game/legacy/config/features/FeaturesEntity.h"
#include "game/legacy/config/quality/PerformanceQualityManager.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/legacy/config/version/AppVersionConfig.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/events/TovnikMatchFirstFailEvent.h"
#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/errors/ErrorUI.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/maps/UiContentMap.h"
#include "game/legacy/merge/PluginHapticLogic.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/legacy/root/AppFocusEntity.h"
#include "game/legacy/root/GameActions.h"
#include "game/legacy/root/GameLoopEntity.h"
#include "game/legacy/root/MiniGameLauncher.h"
#include "game/legacy/root/SceneLoad.h"
#include "game/legacy/root/TownResources.h"
#include "game/legacy/root/UserFeatures.h"
#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/legacy/trader/TraderEntity.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/frame/visit/SoundBanksLoader.h"

namespace legacy {

using analytics::AnalyticsEvents;
using analytics::TechAnalytic;

namespace {

constexpr int TargetFrameRate = 60;
// In seconds.
constexpr float HeartbeatRate = 60;

void Report(AnalyticsEvents event) { SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), event); }

// Reports how long it has taken, and one that takes more seconds than that as an alert.
void TakeStep(const char* name, float threshold, const std::function<void()>& step) {
  // Nothing uses this object again: the time it lives is what it measures, so it must stay in
  // scope until the step is done.
  auto timing = New<analytics::LoadingAnalytics>(name, threshold);
  step();
}

}  // namespace

// The order of the calls matters. Analytics need the bridge, the mediator for minigames needs the
// analytics, the configurations need the bridge and the native error screen, and the game loop
// asks the configurations for the user's.
GameEntity::GameEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  The<Application>().SetTargetFrameRate(TargetFrameRate);
  core::Localization::Init();
  // The preference says that sound is on, hence the negation. Its default of true leaves the sound
  // on for a player who has never chosen.
  The<Sounds>().SetMuted(!config::SettingsPreferences(SoundStatePref, true).Load());
  // Two loaders keep assets apart: this one serves minigames and sound banks, the other the town's
  // scene and resources.
  _assetLoader = AddTo(this, New<content::KeyedAssetLoader>());
  _townLoader = AddTo(this, New<content::KeyedAssetLoader>());

  // Comes before AddErrorScreens, which reaches for GlobalUI::Error().
  Instantiate(_ctx.ContentMap->GlobalUiCanvas);
  OpenBridge();
  AddErrorScreens();
  AddAnalytics();
  ServeMiniGames();
  _configurations = AddTo(this, New<Configurations>({
                                    .NativeBridge = _nativeBridge,
                                    .NativeCallback = _nativeCallback,
                                    .NativeErrorScreen = _nativeErrorScreen,
                                    .UseNativeErrorScreen = _useNativeErrorScreens,
                                }));
  AddGameLoop();
  // Sent once AddGameLoop has subscribed to ForceLogout, so that a host that replies at once is
  // heard.
  _nativeBridge->SendToNative(host::NativeBridgeJsonBuilder::CreateTypeData(host::GameTypes::READY));
  AddTo(this, New<DeepLinkReader>({.DeepLinkShowParams = _deepLinkShowParams}));
  Report(AnalyticsEvents::runtime_game_entity_created);
}

void GameEntity::OpenBridge() {
  auto bridge = New<host::NativeBridgeEntity>(
      {.ViewTemplate = _ctx.ContentMap->NativeBridgeView, .NativeCallback = _nativeCallback});
  _nativeBridge = AddTo(this, bridge)->NativeBridge();
}

void GameEntity::AddErrorScreens() {
  auto native = AddTo(this, New<host::NativeEntity>({
                                .Config = _ctx.ContentMap->NativeConfig,
                                .EmulationScreens = _ctx.UiContentMap->NativeEmulationScreenUiView,
                                .UseNativeErrorScreens = _useNativeErrorScreens,
                            }));
  _nativeErrorScreen = AddTo(this, New<host::NativeErrorScreenLogic>({.Native = native}));
  GlobalUI::Error()->Initialize({
      .Reload = _reload,
      .NativeErrorScreen = _nativeErrorScreen,
      .UseNative = _useNativeErrorScreens,
      .NativeCallback = _nativeCallback,
  });
}

void GameEntity::AddAnalytics() {
  Report(AnalyticsEvents::runtime_root_scene_loaded);
  _tallyxAnalytics = AddTo(this, New<analytics::older::TallyxAnalyticsEntity>(_nativeBridge));
  AddTo(this, New<TechAnalytic>(_tallyxAnalytics));
  AddTo(this, New<AnalyticsMeta>({.HeartbeatRate = HeartbeatRate}));
}

void GameEntity::ServeMiniGames() {
  // The mediator is a module and doesn't belong to this entity, so each new GameEntity puts its
  // own parts in place of those before.
  auto& mediator = The<minigames::frame::MiniGameTovnikMediator>();
  mediator.KeyedAssetLoader = _assetLoader;
  mediator.Analytics = _tallyxAnalytics;
  mediator.PlayHaptic = [haptics = AddTo(this, New<PluginHapticLogic>())](host::NativeHapticType type) {
    haptics->Play(type);
  };
}

void GameEntity::AddGameLoop() {
  // The scene, the minigames and the resources that these callbacks use don't exist yet. LoadGame
  // makes them before it logs in, so the loop must not load or release a town earlier. Capturing
  // `this` lets each callback find the members as they are when it runs.
  _gameLoop = AddTo(
      this, New<GameLoopEntity>({
                .Path = {.NativeBridge = _nativeBridge,
                         .NativeErrorScreen = _nativeErrorScreen,
                         .UseNativeErrorScreen = _useNativeErrorScreens,
                         .UserConfig = _configurations->UserConfig(),
                         .InitialJson = _ctx.ContentMap->InitialJson,
                         .IsUserRegionAllowed =
                             [this] { return _configurations->AppVersionConfig()->AppVersionInfo().IsRegionAllowed; },
                         .UserId = _userId,
                         .LoadResources = [this] { return LoadResources(); },
                         .ReleaseTown =
                             [this] {
                               // Who leaves a town comes from no game.
                               if (_isSceneLoaded->Value()) _isLoadingFromMiniGame->Set(false);
                               // The flag above is dealt with first, since it depends on whether a
                               // town is still loaded. Leaving a minigame finds none, so the flag
                               // that ExitMiniGame has set survives until ShowTown reads it.
                               _sceneLoad->Release();
                               _miniGames->Release();
                             },
                         .LoadingCounter = _loadingCounter,
                         .ShowTown = [this] { ShowTown(); }},
                .OnLogout = _logOut,
                .OnReload = _reload,
            }));
  AddTo(this, host::Only<host::ForceLogout>(_nativeCallback).Subscribe([this] { _gameLoop->HandleForceLogout(); }));
  AddTo(this, New<AppFocusEntity>({
                  .Reload = _reload,
                  .GetGameLoopState = [this] { return _gameLoop->GetCurrentState(); },
                  .FullUpdateTime = 15,
                  .SleepTime = 300,
              }));
}

// Each step leans on those before it: resources, seasons, minigames and the scene ask the
// features, seasons reload the user's features, and minigames and the scene are given the seasons.
// A new step belongs after whatever it reads and before the login.
Task<> GameEntity::LoadGame() {
  double start = The<Clock>().Time();
  {
    auto timing = New<analytics::LoadingAnalytics>("loadConfigs.LoadAsync", 5.0f);
    // Without configurations the loading ends here, with no login. The braces end the timing
    // before the next step begins.
    if (!co_await _configurations->LoadAsync()) co_return;
  }
  // The entity may have been disposed of during the wait, and parts added now would have an owner
  // that is already gone.
  if (IsDisposed()) co_return;
  TakeStep("LoadPerformanceSettings", 2, [this] { AddTo(this, New<PerformanceQualityManager>())->LoadSettings(); });
  AddTo(this, New<TovnikUrlsEntity>({.IsTesting = config::GameConfig::Instance()->EnvironmentConfig.IsTesting}));
  TakeStep("InitFeatures", 2, [this] { InitFeatures(); });
  TakeStep("InitResources", 2, [this] { InitResources(); });
  InitSeasons();
  InitMiniGames();
  TakeStep("InitScene", 5, [this] { InitScene(); });
  SendTechAnalyticsData(TechAnalytic::GameLoadedKey, The<Clock>().Time() - start);
  // Starts the loop, whose callbacks use what the steps above have made.
  _gameLoop->LogIn();
}

void GameEntity::InitFeatures() {
  // The toggles get their general values before the entities below start to work with them.
  SwitchForEverybody();
  _features = AddTo(this, New<FeaturesEntity>({
                              .Config = The<Assets>().Load<config::FeaturesConfig>("config/FeaturesConfig"),
                              .Features = _toggles,
                          }));
  _userFeatures = AddTo(this, New<UserFeatures>({
                                  .Toggles = _toggles,
                                  .Flags = _flags,
                                  .AppVersion = _configurations->AppVersionConfig()->CurrentVersion(),
                              }));
}

void GameEntity::InitResources() {
  AddTo(this, New<ResourcesEntity>({.Loader = _townLoader}));
  _resources = AddTo(this, New<TownResources>({
                               .ContentMap = _ctx.ContentMap,
                               .SoundBanksLoader = AddTo(this, New<minigames::frame::SoundBanksLoader>(_assetLoader)),
                               .GetFeatureEnabled = _features->FeatureEnabledPropertyFunc(),
                           }));
}

// Besides making the controller, this watches each season that is added and loads the user's
// features again when its availability changes. It needs _userFeatures, so InitFeatures must have
// run.
void GameEntity::InitSeasons() {
  _seasonalEvents = AddTo(this, New<SeasonalEventsController>({
                                    .UserId = _userId,
                                    .TovnikLoaded = _tovnikLoaded,
                                    .IsSceneLoaded = _isSceneLoaded,
                                    .UpdateSeasonalEventsData = _updateSeasonalEventsData,
                                    .GetFeatureEnabled = _features->FeatureEnabledPropertyFunc(),
                                }));
  // Each switches what the town looks like while it runs.
  auto hasShip = _features->GetFeatureEnabled(std::string(FeatureNames::UniversalEvent));
  // The toggle is fetched once, but its value is read at each arrival, so a later switch of it
  // still counts.
  AddTo(this, _seasonalEvents->Monitor()->SeasonalEvents()->Added().Subscribe([this, hasShip](auto&, auto& data) {
    // The subscription belongs to the season and ends with it. A plain reference is enough for
    // that, while a Ref held in the season's own subscription could keep it alive.
    AddTo(data, data->IsAvailable()->Changes().Subscribe([this, &season = *data] {
      // A change may still arrive while the season is being disposed of, and then isn't worth a
      // request.
      if (!season.IsDisposed()) _userFeatures->Load();
    }));
    // The trader may be there already when a newcomer hears of them, but for the ship.
    if (data->Announced().LandingId == TraderEntity::TraderLandingId && !hasShip->Value()) _userFeatures->Load();
  }));
}

// Joins the launcher to the game loop: it asks whether the player is in the town, and moves the
// loop into a minigame and out again.
void GameEntity::InitMiniGames() {
  _miniGames = AddTo(this, New<MiniGameLauncher>({
                               .AssetLoader = _assetLoader,
                               .GetFeatureEnabled = _features->FeatureEnabledPropertyFunc(),
                               .TallyxAnalytics = _tallyxAnalytics,
                               .NativeErrorScreen = _nativeErrorScreen,
                               .UseNativeErrorScreen = _useNativeErrorScreens,
                               .StartMergeGame = _startMergeGame,
                               .SeasonalEvents = _seasonalEvents,
                               .IsInTown = [this] { return _gameLoop->GetCurrentState() == GameLoopState::TovnikLoop; },
                               .EnterMiniGame = [this] { _gameLoop->EnterMiniGameLoopState(); },
                               .ExitMiniGame =
                                   [this] {
                                     // Set before the loop moves on, because the load that follows
                                     // decides by it in ShowTown how the player arrives.
                                     _isLoadingFromMiniGame->Set(true);
                                     _gameLoop->ExitMiniGameLoopState();
                                   },
                           }));
}

void GameEntity::InitScene() {
  AddTo(this, New<GameEventsPrefs>());
  AddTo(this, New<TovnikMatchFirstFailEvent>({.IsLoadedFromOtherMiniGame = _isLoadingFromMiniGame}));
  // The town gets the same observables and commands as the seasons and the launcher, such as
  // _tovnikLoaded and _startMergeGame. That is how they hear of each other without being
  // acquainted.
  _sceneLoad = AddTo(
      this, New<SceneLoad>({
                .Town = {
                    .ContentMap = _ctx.ContentMap,
                    .UiContentMap = _ctx.UiContentMap,
                    .Loader = _townLoader,
                    .GetFeatureEnabled = _features->FeatureEnabledPropertyFunc(),
                    .UserId = _userId,
                    .Flags = _flags,
                    .LogOut = [this] { _logOut->Execute(); },
                    .TallyxAnalytics = _tallyxAnalytics,
                    .NativeCallback = _nativeCallback,
                    .DeepLinkShowParams = _deepLinkShowParams,
                    .LoadingCounter = _loadingCounter,
                    .TovnikLoaded = _tovnikLoaded,
                    .IsInMiniGameLoop = [this] { return _gameLoop->GetCurrentState() == GameLoopState::MiniGameLoop; },
                    .IsLoadingFromMiniGame = _isLoadingFromMiniGame,
                    .IsLoadedFromOtherMiniGame = _isLoadedFromOtherMiniGame,
                    .StartMiniGame = [this](const api::GameCardData& card) { _miniGames->StartGame(card); },
                    .StartMergeGame = _startMergeGame,
                    .UpdateSeasonalEventsData = _updateSeasonalEventsData,
                    .SeasonalEvents = _seasonalEvents,
                },
                .IsSceneLoaded = _isSceneLoaded,
            }));
  // The value also turns false when a town goes; the filter lets through just the arrivals, and
  // each of them is told to the backend.
  AddTo(this, _isSceneLoaded->Where([](bool isLoaded) { return isLoaded; }).Subscribe([this] { TellTownLoaded(); }));
}

// Brings back what holds for any player: toggles as the version's information lists them, and no
// flags. It runs at the start and again when another player logs in, before that player's own
// features are loaded.
void GameEntity::SwitchForEverybody() {
  for (auto& [name, isOn] : _configurations->AppVersionConfig()->AppVersionInfo().FeatureToggles) {
    _toggles->Set(name, isOn);
  }
  _flags->Clear();
}

// Called by the game loop for each load of the town. The user's features come before the
// resources, because what TownResources loads may depend on them.
Task<> GameEntity::LoadResources() {
  SendTechAnalyticsData(TechAnalytic::TovnikUserLoadStartKey);
  // The exchange stores the new id and returns the old one. If "a" was here and "b" logs in, they
  // differ and what was left of "a" is cleared; when "a" merely reloads, they are equal and all of
  // it stays.
  if (std::exchange(_player, _userId->Value()) != _userId->Value()) {
    SwitchForEverybody();
    _isLoadingFromMiniGame->Set(false);
    The<PuzzleStatics>().UnheardStory.reset();
    // Otherwise the first flight would go on to a region that the player before has opened.
    The<GameActions>().RegionToShow.clear();
  }
  // They may come when the player is there.
  constexpr float Patience = 20;
  // A slow answer holds the town up for 20 seconds at most, counted in real time so that the pace
  // of the game's clock doesn't matter.
  co_await WhenAny(_userFeatures->Load(), Delay(Patience, TimeKind::Real));
  co_await _resources->Load();
}

// The backend first brings the town up to date.
Task<> GameEntity::TellTownLoaded() {
  // The refresh is requested after this has succeeded, not alongside it. Where either fails,
  // _tovnikLoaded isn't executed and those who wait for it stay as they are.
  auto loaded = co_await The<api::Api>().Get<api::ApiTovnikLoaded>()->ExecuteUntilAnswered(*this);
  // Each wait may outlast the entity, so this is checked before anything else of it is used.
  if (IsDisposed() || !loaded->Success) co_return;
  auto refreshed = co_await The<api::Api>().Get<api::ApiRefresh>()->ExecuteUntilAnswered(*this);
  if (!IsDisposed() && refreshed->Success) _tovnikLoaded->Execute(true);
}

// Chooses the way in. From a minigame the camera returns to where it was, and otherwise it flies
// in from high above.
void GameEntity::ShowTown() {
  auto& actions = The<GameActions>();
  if (_isLoadingFromMiniGame->Value()) {
    // Who has played for a season finds that again, over the town.
    bool toGames = _seasonalEvents->LastGameQuitedEventId.value_or("").empty();
    // If the last game was played for a season, its id is there, toGames is false and the flag is
    // cleared at once. Without one the flag stays true while the list of games is shown, until
    // ReleaseTown clears it as the player leaves a loaded town.
    _isLoadingFromMiniGame->Set(toGames);
    actions.CompleteLoadingAfterMiniGame(toGames);
  } else {
    actions.CompleteLoadingWithZoom();
    SendTechAnalyticsData(TechAnalytic::TovnikInitKey);
  }
  // Told after the camera has been given its flight, so that listeners find it under way.
  actions.InvokeGameLoaded();
}

// With seconds it sends a duration, without them the clock's present time. A load from 2 to 9.5 is
// sent as 7.5, while a bare key at that moment carries 9.5.
void GameEntity::SendTechAnalyticsData(std::string_view key, std::optional<double> seconds) {
  The<MessageBroker>().Publish(
      analytics::TechAnalyticMetricData{std::string(key), fmt::to_string(seconds.value_or(The<Clock>().Time()))});
}

}  // namespace legacy
