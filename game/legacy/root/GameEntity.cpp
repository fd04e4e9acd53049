#include "game/legacy/root/GameEntity.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "game/api/ApiSession.h"
#include "game/content/CatalogLoader.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/content/TemplateContent.h"
#include "game/content/catalogs/CatalogCollection.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/core/localization/Localization.h"
#include "game/host/INativeClient.h"
#include "game/host/NativeConfig.h"
#include "game/host/Profile.h"
#include "game/host/requests/Requests.h"
#include "game/host/requests/UserRequests.h"
#include "game/host/transport/HostMessageListenerView.h"
#include "game/host/transport/MessageProcessors.h"
#include "game/host/transport/MessengerEntity.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/maps/SceneConstants.h"
#include "game/legacy/maps/UiContentMap.h"
#include "game/legacy/root/SceneLoad.h"

namespace legacy {

GameEntity::GameEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  core::Localization::Init();
  auto config = The<Assets>().Load<host::NativeConfig>("config/NativeConfig");
  auto messenger = New<host::MessengerEntity>({
      .ListenerViewContent = AddTo(this, content::AsTemplateContent(config->ListenerTemplate)),
      .Logger = New<host::MessageLogger>(),
      .AndroidSenderConfig = config->AndroidSenderConfig,
      .DefaultRequestTimeout = 10,
  });
  _nativeClient = AddTo(this, messenger)->Client();
}

Task<> GameEntity::LoadGame() {
  auto output = _nativeClient->Output();
  co_await host::ReadyForMessagingRequest(output).Send();
  auto profile = co_await host::ConfigurationRequest(output, {}).Send();
  if (IsDisposed() || !profile) co_return;
  AddTo(this, New<api::ApiSession>(network::ClientConfig{
                  .Host = profile->ApiHost, .UserToken = profile->User.Token, .VelkoHost = profile->VelkoHost}));
  content::AssetsCatalogCollection catalogs(The<Assets>().Load<content::CatalogsConfig>("config/CatalogsConfig"));
  co_await New<content::CatalogLoader>()->LoadCatalog(catalogs.GetCatalogUrl(content::CatalogNames::Main));
  if (IsDisposed()) co_return;
  AddScene();
  _userId->Set(profile->User.Uid);
  co_await The<SceneLoader>().Load(SceneConstants::MainSceneName);
  if (IsDisposed()) co_return;
  co_await host::HideLoaderRequest(output).Send();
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
