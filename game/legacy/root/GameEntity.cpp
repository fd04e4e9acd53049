#include "game/legacy/root/GameEntity.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "game/api/ApiSession.h"
#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/catalogs/CatalogCollection.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/core/localization/Localization.h"
#include "game/host/older/NativeBridgeEntity.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/host/older/NativeBridgeView.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/maps/SceneConstants.h"
#include "game/legacy/maps/UiContentMap.h"
#include "game/legacy/root/SceneLoad.h"

namespace legacy {

GameEntity::GameEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  core::Localization::Init();
  auto bridge = New<host::NativeBridgeEntity>(
      {.ViewTemplate = The<Assets>().Load<host::NativeBridgeView>("legacy/host/NativeBridge"),
       .NativeCallback = AddTo(this, New<Command<host::INativeResponse>>())});
  _nativeBridge = AddTo(this, bridge)->NativeBridge();
}

Task<> GameEntity::LoadGame() {
  using namespace host;
  using namespace NativeBridgeJsonBuilder;
  auto config = co_await _nativeBridge->Ask<ConfigurationResponse>(CreateTypeData(GameTypes::CONFIGURATION_REQUEST));
  auto user = co_await _nativeBridge->Ask<UserResponse>(CreateTypeData(GameTypes::USER_REQUEST));
  AddTo(this, New<api::ApiSession>(network::ClientConfig{
                  .Host = config.ApiHost, .UserToken = user.OauthToken, .VelkoHost = config.VelkoHost}));
  content::AssetsCatalogCollection catalogs(The<Assets>().Load<content::CatalogsConfig>("config/CatalogsConfig"));
  co_await New<content::CatalogLoader>()->LoadCatalog(catalogs.GetCatalogUrl(content::CatalogNames::Main));
  if (IsDisposed()) co_return;
  AddScene();
  _userId->Set(user.Uid);
  co_await The<SceneLoader>().Load(SceneConstants::MainSceneName);
  if (IsDisposed()) co_return;
  _nativeBridge->SendToNative(CreateTypeData(GameTypes::READY));
}

void GameEntity::AddScene() {
  auto off = AddTo(this, New<Property<bool>>(false));
  AddTo(this, New<SceneLoad>({
                  .Town = {
                      .ContentMap = _ctx.ContentMap,
                      .UiContentMap = _ctx.UiContentMap,
                      .Loader = AddTo(this, New<content::KeyedAssetLoader>()),
                      .GetFeatureEnabled = [off](auto&) { return off; },
                      .UserId = _userId,
                      .Flags = AddTo(this, New<Collection<std::string>>()),
                      .LoadingCounter = AddTo(this, New<Property<int>>(0)),
                      .TovnikLoaded = AddTo(this, New<Command<bool>>()),
                      .IsInMiniGameLoop = [] { return false; },
                      .IsLoadingFromMiniGame = AddTo(this, New<Property<bool>>(false)),
                      .IsLoadedFromOtherMiniGame = AddTo(this, New<Property<bool>>(false)),
                      .StartMergeGame = AddTo(this, New<Command<>>()),
                      .UpdateSeasonalEventsData = AddTo(this, New<Command<>>()),
                  },
                  .IsSceneLoaded = _isSceneLoaded,
              }));
}

}  // namespace legacy
