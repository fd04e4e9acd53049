/*
 * Loads the older town and then builds its entity on top of what was loaded. LoadAsync runs
 * LoadAndBuild and turns whatever it throws into a failed result, so callers get an
 * OperationResult and not an exception. LoadAndBuild fetches the config and the decors first,
 * since the list of models is made from both, and builds the entity last. The entity, the assets
 * and the config reference are all tied to this object through AddTo.
 */
#include "engine/assets/AssetReference.h"
#include "engine/assets/SceneLoader.h"
#include "engine/scene/Scene.h"
#include "game/app/AppConfig.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/core/entity/AssetRefDisposable.h"
#include "game/network/endpoints/MapRequests.h"
#include "game/town/first-town/LegacyTovnikConfig.h"
#include "game/town/first-town/LegacyTovnikEntity.h"
#include "game/town/loading/SceneAssets.h"
#include "game/town/sounds/SoundsConfig.h"

namespace town {

namespace {

// Brings up the older town, from the snapshot that the backend has kept of it.
class LegacyTovnikSceneLogic final : public BaseDisposable, public app::IScene {
 public:
  struct Ctx {
    app::SceneFactory::Ctx App;
    Ref<ReadOnlyProperty<network::TovnikUrlsConfig>> TovnikUrlsConfigCache;
    std::function<void()> ExitLegacyTovnik;
  };

  explicit LegacyTovnikSceneLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  Task<OperationResult> LoadAsync() override {
    try {
      co_await LoadAndBuild();
    } catch (...) {
      // A failure after disposal is reported as such whatever was thrown, so that leaving during
      // the load can be told from a real error.
      co_return OperationResult::Fail(IsDisposed() ? ErrorNames::ObjectWasDisposed : ErrorNames::Unknown,
                                      std::current_exception());
    }
    Log::Info("<color=#0bda51>Tovnik Legacy was loaded successfully</color>");
    co_return OperationResult::Success();
  }

 private:
  Task<> LoadAndBuild();

  Ctx _ctx;
};

Task<> LegacyTovnikSceneLogic::LoadAndBuild() {
  AssetReference<LegacyTovnikConfig> reference(_ctx.App.AppConfig->TovnikLegacyConfig);
  // Given an owner before the load starts, so that an exception in a later step can't leave the
  // reference without one.
  AddTo(this, New<AssetRefDisposable>())->Add(reference);
  auto assets = AddTo(this, New<SceneAssets>({
                                .Catalogs = _ctx.App.Catalogs,
                                .NativeClient = _ctx.App.NativeClient,
                                .CanSendProgressNativeRequest = _ctx.App.CanSendProgressNativeRequest,
                            }));

  auto config = co_await reference.Load();
  // The object may have been disposed during the wait, so this check follows each one: nothing
  // more should be loaded for, or added to, an owner that has ended.
  ThrowIfDisposed();
  auto decors = co_await network::LegacyMapGetRequest(_ctx.App.NetworkClient).GetAsyncMini();
  ThrowIfDisposed();
  // It shares its sounds and models with the present town.
  using namespace content::CatalogNames;
  co_await assets->LoadCatalogs({LegacyTovnik, LegacyDecors, Tovnik2Misc, Tovnik2Decors});
  ThrowIfDisposed();
  co_await The<SceneLoader>().Load(app::SceneNames::LegacyTovnik);
  ThrowIfDisposed();

  std::vector<std::string> models;
  // One key for each spot, so a decor that stands on two spots is listed twice. Three spots give
  // four keys with the map's own.
  for (auto& [spot, decorKey] : decors) models.push_back(LegacyDecorsLogic::AssetKeyOf(decorKey));
  models.push_back(config->MapAssetKey);
  co_await assets->LoadAssets(models, config->SoundsConfig->Banks);
  ThrowIfDisposed();

  host::HidePlaqueRequest(_ctx.App.NativeClient->Output()).Send({host::PlaqueAnimationType::SLIDE});
  // The decors are moved away here, so the keys above have to be gathered first. The URLs are read
  // once, as they are now.
  AddTo(this, New<LegacyTovnikEntity>({
                  .App = _ctx.App,
                  .Config = config,
                  .AssetLoader = assets->AssetLoader(),
                  .DecorsBySpots = std::move(decors),
                  .TovnikUrlsConfig = _ctx.TovnikUrlsConfigCache->Value(),
                  .ExitLegacyTovnik = _ctx.ExitLegacyTovnik,
              }));
}

SCENE_LOGIC(app::SceneNames::LegacyTovnik, [](app::SceneFactory& factory, const app::ISceneContext&) {
  return New<LegacyTovnikSceneLogic>({
      .App = factory.Services(),
      .TovnikUrlsConfigCache = factory.TovnikUrlsConfigCache(),
      .ExitLegacyTovnik = OnBehalfOf(&factory, [&factory] { factory.ReloadTovnikScene(); }),
  });
})

}  // namespace

}  // namespace town
