#include "game/legacy/root/GameEntity.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "game/api/ApiSession.h"
#include "game/content/TemplateContent.h"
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
  co_await The<SceneLoader>().Load(SceneConstants::MainSceneName);
  if (IsDisposed()) co_return;
  co_await host::HideLoaderRequest(output).Send();
}

}  // namespace legacy
