/*
 * Installs a configuration made from the client's settings as the global one, and on disposal
 * takes it away before ending what `ApiData` holds.
 */
#include "game/api/ApiSession.h"

#include "game/api/parsers/ApiData.h"
#include "game/config/game/GameConfig.h"

namespace api {

ApiSession::ApiSession(const network::ClientConfig& client, std::string userId) {
  auto config = New<config::GameConfig>();
  // Slashes at the end of the host are cut: "a.test//" becomes "a.test". If nothing else is in it,
  // npos + 1 wraps to 0 and the host is empty.
  config->EnvironmentConfig = {
      .Host = client.Host.substr(0, client.Host.find_last_not_of('/') + 1),
      .VelkoHost = client.VelkoHost,
      .XDeviceId = client.XDeviceId,
      .XUuid = client.XUuid,
      .Proxy = client.Proxy,
  };
  config->UserConfig = {.Token = client.UserToken, .Uid = std::move(userId)};
  config::GameConfig::SetInstance(config);
}

void ApiSession::OnDispose() {
  config::GameConfig::SetInstance(nullptr);
  The<ApiData>().EndAll();
}

}  // namespace api
