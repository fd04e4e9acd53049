/*
 * Keeps one notification socket for the whole game, disposed when the game ends, and feeds it from
 * the current configuration.
 */
#include "game/api/socket/ApiWebSocket.h"

#include "engine/base/Runtime.h"
#include "game/config/game/GameConfig.h"

namespace api {

namespace {

struct OnlyApiWebSocket final : Module {
  void OnGameEnds() override { Instance->Dispose(); }

  Ref<ApiWebSocket> Instance = New<ApiWebSocket>();
};

}  // namespace

Ref<ApiWebSocket> ApiWebSocket::Instance() { return The<OnlyApiWebSocket>().Instance; }

std::string ApiWebSocket::Host() const {
  auto config = config::GameConfig::Instance();
  // An empty host keeps the socket from connecting.
  return config && config->UserConfig.HasToken() ? config->EnvironmentConfig.VelkoHost : "";
}

// Read anew at each call, so a reconnect carries a token that has changed since.
std::string ApiWebSocket::Token() const { return config::GameConfig::Instance()->UserConfig.Token; }

}  // namespace api
