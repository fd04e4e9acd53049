/*
 * Loads what the town needs and then builds it. LoadAsync runs LoadSteps, which gathers config,
 * files, catalogs, scene and assets in order while the player's state is requested alongside, and
 * then Build, which hands it all to a TovnikEntity and waits until that reports ready. Step names
 * the stage under way for failure reports and stops the loading once this object is disposed. What
 * happens meanwhile, such as a win or a return to the app, is noted in _isStateOutdated and made
 * up for later. Leaving goes through one gate, so it happens once.
 */
#include "game/town/root/TovnikSceneLogic.h"

#include "engine/assets/AssetReference.h"
#include "engine/assets/SceneLoader.h"
#include "engine/scene/Scene.h"
#include "engine/tasks/Combine.h"
#include "game/analytics/loading/LoadingStepAnalytics.h"
#include "game/analytics/named/Extensions.h"
#include "game/api/minigames/WinReports.h"
#include "game/app/AppConfig.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/core/entity/AssetRefDisposable.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/merge/network/Changesets.h"
#include "game/network/endpoints/MapRequests.h"
#include "game/network/endpoints/MiniGameRequests.h"
#include "game/network/endpoints/OnboardingRequests.h"
#include "game/network/endpoints/PlayerRequests.h"
#include "game/network/static/StaticRequests.h"
#include "game/town/attractions/bubbles/BubblesConfig.h"
#include "game/town/attractions/mining/MiningConfig.h"
#include "game/town/dialogues/DialoguesConfig.h"
#include "game/town/loading/SceneAssets.h"
#include "game/town/map/completion/ConstructionCompletionsRequest.h"
#include "game/town/map/items/DevMapItemProvider.h"
#include "game/town/missions/logic/MissionsConfig.h"
#include "game/town/promocodes/PromocodesConfig.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/TovnikEntity.h"
#include "game/town/sounds/SoundsConfig.h"

namespace town {

SCENE_LOGIC(app::SceneNames::Tovnik, [](app::SceneFactory& factory, const app::ISceneContext& context) {
  auto haptics = factory.Haptics();
  // Another kind of context gives null here; the town then starts without an initial UI state and
  // without missions to show.
  auto* arrival = dynamic_cast<const app::TovnikSceneContext*>(&context);
  return New<TovnikSceneLogic>({
      .App = {factory.Services(), haptics->IsEnabled(), [haptics](auto type) { haptics->Play(type); }},
      .Arrival = {.InitialUiState = arrival ? arrival->InitialUiState : nullptr,
                  .MissionsToShowOnTovnikStart = arrival ? arrival->MissionsToShow : std::vector<int64_t>()},
      .TovnikUrlsConfigCache = factory.TovnikUrlsConfigCache(),
      .ReloadTovnikScene = OnBehalfOf(&factory, [&factory] { factory.ReloadTovnikScene(); }),
  });
})

TovnikSceneLogic::TovnikSceneLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  // Made before the subscription below, whose handler executes it.
  _applicationFocusChanged = AddTo(this, New<Command<bool>>());
  AddTo(this,
        _ctx.App.ApplicationFocused.Subscribe([this](app::AppFocusChangedEvent focus) { OnFocusChanged(focus); }));

  auto arrived = Merge({The<api::WinReports>().Arrived(), The<::minigames::merge::Changesets>().Arrived()});
  // Read twice: at the end of LoadSteps, to ask for the mini games anew, and at the end of Build,
  // to tell the town.
  AddTo(this, arrived.Subscribe([this] { _isStateOutdated = true; }));

  _assetRefs = AddTo(this, New<AssetRefDisposable>());
  _assets = AddTo(this, New<SceneAssets>({
                            .Catalogs = _ctx.App.Catalogs,
                            .NativeClient = _ctx.App.NativeClient,
                            .CanSendProgressNativeRequest = _ctx.App.CanSendProgressNativeRequest,
                        }));
}

// A town that is still on its way in only asks for news once it is there.
void TovnikSceneLogic::OnFocusChanged(app::AppFocusChangedEvent focus) {
  // With ReloadAfterSec at 300, an open town reloads after 301 seconds away, while after exactly
  // 300 it is merely told of the return. A loss of focus goes to the last branch, whether the town
  // is open or not.
  if (focus.IsFocused && !_isOpen) {
    _isStateOutdated = true;
  } else if (focus.IsFocused && focus.TimeDelta > _ctx.App.AppConfig->AppFocusConfig.ReloadAfterSec) {
    Leave(_ctx.ReloadTovnikScene);
  } else {
    _applicationFocusChanged->Execute(focus.IsFocused);
  }
}

// The town lives on until the loader has come, and two loadings at once would end each other.
void TovnikSceneLogic::Leave(const std::function<void()>& loadScene) {
  // The first call wins, be it a reload or another scene; later ones are dropped, as nothing here
  // sets the flag back.
  if (!std::exchange(_isLeaving, true)) TryInvoke(loadScene);
}

// Exceptions from both stages end up in the result, so a caller has to look at it rather than
// catch.
Task<OperationResult> TovnikSceneLogic::LoadAsync() {
  try {
    co_await LoadSteps();
  } catch (...) {
    // _step holds the name of the step begun last. A failure while the scene itself loads is thus
    // reported under the catalogs' step.
    analytics::SendTovnikLoadingFailed(*_ctx.App.Analytics, _step, std::current_exception());
    co_return OperationResult::Fail(IsDisposed() ? ErrorNames::ObjectWasDisposed : ErrorNames::ContentWasNotLoaded,
                                    std::current_exception());
  }
  try {
    co_await Build();
  } catch (...) {
    co_return OperationResult::Fail(ErrorNames::LoadScene, std::current_exception());
  }
  Log::Info("<color=#0bda51>Tovnik was loaded successfully</color>");
  co_return OperationResult::Success();
}

Task<> TovnikSceneLogic::LoadSteps() {
  // The backend answers while all else is loaded.
  auto state = RequestState();

  // The order matters: the config names the assets and sound banks to load, and the map items name
  // the models.
  co_await LoadConfig();
  co_await LoadConfigAssets();
  co_await LoadStaticFiles();
  co_await LoadCatalogsAndScene();
  auto mapItems = co_await LoadMapItems();
  co_await LoadAssets(mapItems);
  _state =
      co_await Step("request_tovnik_state", state,
                    {"request_main_screen", "request_user_glintra_info", "request_billboards", "request_legacy_map",
                     "request_mini_games_status", "request_onboarding_steps", "request_districts_completion"});
  // Set after the assignment above, which replaces the whole of _state.
  _state.MapItems = mapItems;
  analytics::SendTovnikInit(*_ctx.App.Analytics, _state.UserHasGlintra);
  if (!_isStateOutdated) co_return;
  // All else is asked for once the town is open, but a level that was won meanwhile can't be started again.
  auto games = co_await network::MiniGamesStatusRequest(_ctx.App.NetworkClient).GetAsync();
  ThrowIfDisposed();
  if (games) _state.MiniGames = std::move(*games);
}

Task<> TovnikSceneLogic::LoadConfig() {
  AssetReference<TovnikConfig> reference(_ctx.App.AppConfig->TovnikConfig);
  // Handed over before the load begins, so the reference is held even if the load fails.
  _assetRefs->Add(reference);
  _config = co_await Step("load_tovnik_config", reference.Load());
}

Task<> TovnikSceneLogic::LoadConfigAssets() {
  std::vector<Task<>> loads;
  std::vector<std::string> subSteps;
  // Each call adds one name, one reference and one task, so the lists stay in step. The member
  // pointer says which field of TownAssets is filled, and the compiler checks that the asset's
  // type fits it.
  auto load = [&]<class T>(const char* subStep, const AssetReference<T>& reference, Ref<T> TownAssets::* place) {
    subSteps.push_back(subStep);
    _assetRefs->Add(reference);
    loads.push_back(LoadConfigAsset(reference.Load(), place));
  };
  load("load_missions_config", _config->MissionsConfig, &TownAssets::MissionsConfig);
  load("load_promocodes_config", _config->PromocodesConfig, &TownAssets::PromocodesConfig);
  load("load_dialogues_config", _config->DialoguesConfig, &TownAssets::DialoguesConfig);
  load("load_bubbles_config", _config->BubblesConfig, &TownAssets::BubblesConfig);
  load("load_mining_config", _config->MiningConfig, &TownAssets::MiningConfig);
  load("load_match3_levels_data", _config->Match3LevelsData, &TownAssets::Match3LevelsData);
  co_await Step("load_config_assets", WhenAll(std::move(loads)), std::move(subSteps));
}

template <class T>
Task<> TovnikSceneLogic::LoadConfigAsset(Task<Ref<T>> load, Ref<T> TownAssets::* place) {
  // Task and pointer are taken by value, since this coroutine goes on after the lambda that called
  // it has returned.
  _configAssets.*place = co_await load;
}

Task<> TovnikSceneLogic::LoadStaticFiles() {
  using namespace network;
  auto environment = _ctx.App.Profile.ApiEnvironment;
  // The names on the left have to keep the order of the requests in WhenAll.
  auto [plaque, urls, startZoom, shopItemIds, onboarding, decorOffsets] = co_await Step(
      "load_s3_configs",
      WhenAll(GlintraPlaqueConfigRequest(environment).GetAsync(), TovnikUrlsConfigRequest(environment).GetAsync(),
              TovnikStartZoomConfigRequest(environment).GetAsync(),
              TovnikShopItemIdsConfigRequest(environment).GetAsync(), TovnikOnboardingRequest(environment).GetAsync(),
              TovnikDecorOffsetsConfigRequest(environment).GetAsync()),
      {"load_glintra_plaque_config", "load_tovnik_urls_config", "load_tovnik_shop_item_ids_config",
       "load_tovnik_start_zoom_config", "load_tovnik_decor_offsets_config"});
  // Only the urls fall back to defaults here. The other answers are passed on as they came, and
  // missing shop item ids stop the town in Build.
  _files = {
      .TovnikUrlsConfig = urls.value_or(TovnikUrlsConfig()),
      .TovnikShopItemIdsConfig = shopItemIds,
      .GlintraPlaqueRefreshConfig = plaque,
      .TovnikStartZoomConfig = startZoom,
      .TovnikDecorOffsetsConfig = decorOffsets,
      .TovnikOnboarding = onboarding,
  };
  // If no urls came, the cache gets the defaults too.
  _ctx.TovnikUrlsConfigCache->Set(_files.TovnikUrlsConfig);
}

Task<> TovnikSceneLogic::LoadCatalogsAndScene() {
  using namespace content::CatalogNames;
  auto catalogs = _assets->LoadCatalogs(
      {Tovnik2Misc, Tovnik2Citizens, Tovnik2Decors, Tovnik2Billboards, Shop, Districts, UiContent, CustomScreen});
  co_await Step("load_catalogs_and_tovnik", catalogs,
                {"load_main_catalog", "load_tovnik_shared_catalog", "load_decors_catalog", "load_billboards_catalog",
                 "load_shop_catalog", "load_districts_catalog", "load_tovnik_scene"});
  // This load doesn't go through Step, so disposal is checked by hand afterwards.
  co_await The<SceneLoader>().Load(app::SceneNames::Tovnik);
  ThrowIfDisposed();
}

Task<Ref<map::IMapItemsProvider>> TovnikSceneLogic::LoadMapItems() {
  // With this feature on, the backend isn't asked for the items at all.
  if (_ctx.App.Features->GetFeature(config::FeatureNames::MapItemsDataMock)->CurrentValue()) {
    co_return map::DevMapItemProvider::Load();
  }
  auto items = co_await Step("request_map_items", network::MapItemsRequest(_ctx.App.NetworkClient).GetAsync());
  // There is no fallback for the map: this ends the loading, which is reported under
  // request_map_items.
  if (!items) throw Failure("The backend has not told what stands on the map");
  co_return New<map::MapItemsProvider>(std::move(*items));
}

Task<> TovnikSceneLogic::LoadAssets(Ref<map::IMapItemsProvider> mapItems) {
  std::vector<std::string> models, roamers;
  for (auto& item : mapItems->Items()) {
    // Such an item has no asset key to load, but it stays in the provider.
    if (!item || !item->Meta) continue;
    // People and vehicles go into a list of their own. Keys aren't made unique here: two items
    // with the same key put it in twice.
    bool roams = item->Type == data::MapItemType::PERSON || item->Type == data::MapItemType::VEHICLE;
    (roams ? roamers : models).push_back(item->Meta->AssetKey);
  }
  co_await Step("load_assets", _assets->LoadAssets(models, _config->SoundsConfig->Banks, roamers),
                {"load_map_items", "load_sound_banks"});
}

// Waits for the reports of played games, then sends seven requests at once. The result is returned
// instead of stored, so this can run alongside the other steps without touching what they fill.
Task<TownState> TovnikSceneLogic::RequestState() const {
  using namespace network;
  // What was played on the way here counts in the answers. Should a win take longer, the town hears of it then.
  constexpr float Patience = 5;
  co_await WhenAll(The<api::WinReports>().WhenTold(Patience),
                   The<::minigames::frame::MiniGameTovnikMediator>().WhenReported());
  auto& client = _ctx.App.NetworkClient;
  auto [glintra, billboards, mainScreen, hasLegacyTovnik, miniGames, onboardingSteps, completions] =
      co_await WhenAll(UserGlintraInfoRequest(client).GetAsync(), BillboardsRequest(client).GetAsync(),
                       MainScreenRequest(client).GetAsync(), LegacyMapHeadRequest(client).HeadAsync(),
                       MiniGamesStatusRequest(client).GetAsync(), UserOnboardingStepsRequest(client).GetAsync(),
                       map::ConstructionCompletionsRequest(client).GetAsync());
  // Moves the value out of the answer, so each answer may be used once. A missing one becomes an
  // empty value: without glintra info the player counts as having none and 0 points. The main
  // screen's answer is passed on as it came.
  auto orEmpty = []<class T>(std::optional<T>& answer) { return std::move(answer).value_or(T()); };
  co_return TownState{
      .MainScreenData = mainScreen,
      .UserHasGlintra = glintra && glintra->HasGlintra,
      .UserGlintraPoints = glintra ? glintra->UserGlintraPoints.PointsAmount : 0,
      .BillboardItems = orEmpty(billboards),
      .HasLegacyTovnik = hasLegacyTovnik,
      .MiniGames = orEmpty(miniGames),
      .OnboardingSteps = orEmpty(onboardingSteps),
      .DistrictCompletions = orEmpty(completions),
  };
}

Task<> TovnikSceneLogic::Build() {
  // Checked before the entity is made, so no half-built town is left behind.
  if (!_files.TovnikShopItemIdsConfig) throw Failure("The ids of the shop's items could not be had");
  CompletionSource<> ready;
  auto services = _ctx.App;
  // Features that change the scene thereby share the gate with the reload. Only the copy is
  // altered: _ctx.App keeps the original, which the inner lambda calls. Replaced there too, it
  // would call itself, find _isLeaving set and load nothing.
  services.LoadScene =
      OnBehalfOf(this, [this](Ref<app::ISceneContext> context) { Leave([&] { _ctx.App.LoadScene(context); }); });
  // The assets, files and state are moved out, so these members must not be read after this.
  AddTo(this, New<TovnikEntity>({
                  .App = services,
                  .Arrival = _ctx.Arrival,
                  .Config = _config,
                  .Assets = std::move(_configAssets),
                  .Files = std::move(_files),
                  .State = std::move(_state),
                  .AssetLoader = _assets->AssetLoader(),
                  .ApplicationFocusChanged = _applicationFocusChanged,
                  .CompletionSource = ready,
              }));
  // The entity holds a copy of this source; completing it ends the wait.
  co_await ready.GetTask();
  _isOpen = true;
  // A win or a return during the loading was only noted; the town now hears of it as a return of
  // focus.
  if (_isStateOutdated) _applicationFocusChanged->Execute(true);
}

template <class T>
Task<T> TovnikSceneLogic::Step(std::string name, Task<T> task, std::vector<std::string> subSteps) {
  // Noted before the wait, so that a failure in it is reported under this name, and copied, as the
  // next line moves the name away.
  _step = name;
  // The task is awaited twice, here for the analytics and below for its value, so it must bear
  // that. The check in between keeps a disposed object from going on with the result.
  co_await analytics::AsLoadingAnalyticsStep(task, std::move(name), _ctx.App.Analytics, std::move(subSteps));
  ThrowIfDisposed();
  co_return co_await task;
}

}  // namespace town
