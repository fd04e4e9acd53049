/*
 * Picks between the full town and its sample, and loads the sample in timed steps. LoadAsync wraps
 * LoadAndBuild and turns whatever it throws into a failed result. Each step runs through Step,
 * which notes its name for the failure report and stops the loading if this object was disposed
 * while waiting. The steps fill _config, then the URL cache, then the scene, then _scenery, and
 * the later ones rely on the earlier; SampleTownEntity is built last from all of it.
 */
#include "game/town/sample/SampleTownSceneLogic.h"

#include "engine/assets/AssetReference.h"
#include "engine/assets/SceneLoader.h"
#include "engine/scene/Scene.h"
#include "game/analytics/legacy/Extensions.h"
#include "game/analytics/loading/LoadingStepAnalytics.h"
#include "game/app/AppConfig.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/catalogs/ICatalogCollection.h"
#include "game/content/sound/BaseSoundBanksLoader.h"
#include "game/core/entity/AssetRefDisposable.h"
#include "game/core/ext/AsyncTaskUtils.h"
#include "game/network/endpoints/PlayerRequests.h"
#include "game/network/static/StaticRequests.h"
#include "game/town/root/TovnikSceneLogic.h"
#include "game/town/sample/SampleTownConfig.h"
#include "game/town/sample/SampleTownEntity.h"

namespace town::sample {

namespace {

// The host hears of progress in steps of at least so many per cent.
constexpr int ProgressStep = 5;
// How far the loader is after the static files and after the scene; the downloads take it the rest of the way.
constexpr float AfterStaticFiles = 0.1f, AfterScene = 0.25f;
// Both limits go to the sound bank loader only; the scenery is loaded without them.
constexpr int BankAttempts = 5;
constexpr int BankTimeout = 15;

SCENE_LOGIC(app::SceneNames::Tovnik,
            [](app::SceneFactory& factory, const app::ISceneContext& context) -> Ref<app::IScene> {
              // The path of the config decides: this one path leads to the full town, and any
              // other is loaded as a SampleTownConfig.
              if (factory.Services().AppConfig->TovnikConfig == "config/TovnikConfig")
                return TovnikSceneLogic::Make(factory, context);
              return New<SampleTownSceneLogic>({
                  .Services = factory.Services(),
                  .TovnikUrlsConfigCache = factory.TovnikUrlsConfigCache(),
                  .ReloadTovnikScene = OnBehalfOf(&factory, [&factory] { factory.ReloadTovnikScene(); }),
              });
            })

}  // namespace

// Starting one step below zero lets the first report through even if it is 0: 0 - (-5) is 5, which
// is not less than ProgressStep.
SampleTownSceneLogic::SampleTownSceneLogic(Ctx ctx) : _ctx(std::move(ctx)), _sentPercent(-ProgressStep) {
  float longAbsence = _ctx.Services.AppConfig->AppFocusConfig.ReloadAfterSec;
  // The subscription is made at construction, so a long absence asks for a reload even while
  // loading still goes on. An absence of exactly the limit does not.
  AddTo(this, _ctx.Services.ApplicationFocused.Subscribe([this, longAbsence](app::AppFocusChangedEvent focus) {
    if (focus.IsFocused && focus.TimeDelta > longAbsence) TryInvoke(_ctx.ReloadTovnikScene);
  }));
}

// The header only declares SampleTownConfig; here the type is complete when the members are
// destroyed.
SampleTownSceneLogic::~SampleTownSceneLogic() = default;

// No failure of the loading leaves as an exception: callers have to look at the result. Disposal
// ends here too, and is told from a real failure by the error name, though both are reported to
// analytics under the current step.
Task<OperationResult> SampleTownSceneLogic::LoadAsync() {
  try {
    co_await LoadAndBuild();
  } catch (...) {
    analytics::SendTovnikLoadingFailed(*_ctx.Services.Analytics, _step, std::current_exception());
    co_return OperationResult::Fail(IsDisposed() ? ErrorNames::ObjectWasDisposed : ErrorNames::ContentWasNotLoaded,
                                    std::current_exception());
  }
  Log::Info("<color=#0bda51>Tovnik was loaded successfully</color>");
  co_return OperationResult::Success();
}

Task<> SampleTownSceneLogic::LoadAndBuild() {
  const auto& services = _ctx.Services;
  // The backend answers while all else is loaded.
  auto glintraInfo = network::UserGlintraInfoRequest(services.NetworkClient).GetAsync();
  // Both requests are made before the first step but awaited in the last, so that step times only
  // what is left of the wait.
  auto mainScreen = network::MainScreenRequest(services.NetworkClient).GetAsync();

  co_await Step("load_tovnik_config", LoadConfig());
  co_await Step("load_s3_configs", LoadStaticFiles());
  ReportProgress(AfterStaticFiles);
  co_await Step("load_catalogs_and_tovnik", LoadCatalogsAndScene());
  ReportProgress(AfterScene);
  co_await Step("load_assets", LoadAssets());
  co_await Step("request_tovnik_state", WhenAll(mainScreen, glintraInfo));
  // The player's state is required, while missing Glintra info is let through and counts as not
  // having it.
  if (!mainScreen.Result()) throw Failure("The backend has not told what the player has");
  analytics::SendTovnikInit(*services.Analytics, glintraInfo.Result() && glintraInfo.Result()->HasGlintra);

  AddTo(this, New<SampleTownEntity>({
                  .Config = _config,
                  .Scenery = _scenery,
                  .MainScreenData = mainScreen.Result(),
                  .PlayerName = services.Profile.User.DisplayName,
                  .IsSoundEnabled = services.SoundSettingsPrefs->Load(),
                  .Analytics = services.Analytics,
                  .UserLogout = services.UserLogout,
              }));
}

// The name is stored before the wait, so that a failure inside the task is reported under it. It
// stays after the step ends: a missing main screen still counts as "request_tovnik_state".
template <class T>
Task<> SampleTownSceneLogic::Step(std::string name, Task<T> task) {
  _step = name;
  co_await analytics::AsLoadingAnalyticsStep(task, name, _ctx.Services.Analytics);
  ThrowIfDisposed();
}

// The reference is handed to its disposable before the load is awaited, so it has an owner even if
// the load fails.
Task<> SampleTownSceneLogic::LoadConfig() {
  AssetReference<SampleTownConfig> reference(_ctx.Services.AppConfig->TovnikConfig);
  AddTo(this, New<AssetRefDisposable>())->Add(reference);
  _config = co_await reference.Load();
}

// The step waits for all six files, but only the URLs are kept here, in the cache that came from
// the factory. If they are missing, the cache gets a default-built config.
Task<> SampleTownSceneLogic::LoadStaticFiles() {
  auto environment = _ctx.Services.Profile.ApiEnvironment;
  auto urls = network::TovnikUrlsConfigRequest(environment).GetAsync();
  co_await WhenAll(network::GlintraPlaqueConfigRequest(environment).GetAsync(), urls,
                   network::TovnikStartZoomConfigRequest(environment).GetAsync(),
                   network::TovnikShopItemIdsConfigRequest(environment).GetAsync(),
                   network::TovnikOnboardingRequest(environment).GetAsync(),
                   network::TovnikDecorOffsetsConfigRequest(environment).GetAsync());
  _ctx.TovnikUrlsConfigCache->Set(urls.Result().value_or(network::TovnikUrlsConfig()));
}

Task<> SampleTownSceneLogic::LoadCatalogsAndScene() {
  std::vector<Task<>> catalogs;
  for (auto& id : _config->Catalogs) {
    catalogs.push_back(
        AddTo(this, New<content::CatalogLoader>())->LoadCatalog(_ctx.Services.Catalogs->GetCatalogUrl(id)));
  }
  // The catalogs load side by side, and the scene only after all of them. Step checks for disposal
  // just once the whole task is over, so the check between the two keeps a disposed logic from
  // still loading a scene.
  co_await WhenAll(std::move(catalogs));
  ThrowIfDisposed();
  co_await The<SceneLoader>().Load(_config->Scene);
}

Task<> SampleTownSceneLogic::LoadAssets() {
  auto loader = AddTo(this, New<content::KeyedAssetLoader>());
  auto banks = AddTo(this, New<content::BaseSoundBanksLoader>(loader, BankAttempts, BankTimeout));
  std::vector<Task<>> downloads{banks->Load(_config->Banks)};
  // The list gets its full size before the downloads start. Each one writes to its own index, so
  // the scenery keeps the config's order whichever finishes first.
  _scenery.resize(_config->Scenery.size());
  for (size_t i = 0; i < _scenery.size(); ++i) downloads.push_back(LoadScenery(loader, i));
  // The downloads' share is mapped onto what is left of the bar: half of them done gives 0.25 +
  // 0.75 * 0.5 = 0.625, so 62 per cent.
  return WhenAllWithProgress(
      std::move(downloads), OnBehalfOf(this, [this](float part) { ReportProgress(glm::mix(AfterScene, 1.0f, part)); }));
}

// The loader is taken by value because LoadAssets returns while this is still waiting, and a
// reference to its local would dangle.
Task<> SampleTownSceneLogic::LoadScenery(Ref<content::KeyedAssetLoader> loader, size_t index) {
  _scenery.at(index) = co_await loader->LoadAssetAsync<SceneObject>(_config->Scenery.at(index));
}

// After 25 was sent, 28 is dropped, as it is only 3 further, and 32 is sent and becomes the new
// mark. A value that falls back is dropped as well.
void SampleTownSceneLogic::ReportProgress(float progress) {
  int percent = int(progress * 100);
  if (percent - _sentPercent < ProgressStep) return;
  _sentPercent = percent;
  const auto& services = _ctx.Services;
  host::AppLoadingProgressRequest(services.NativeClient->Output(), services.CanSendProgressNativeRequest).Send(percent);
}

void SampleTownSceneLogic::ThrowIfDisposed() const {
  if (IsDisposed()) throw ObjectDisposed("SampleTownSceneLogic");
}

}  // namespace town::sample
