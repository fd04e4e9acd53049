/*
 * Fetches text from the subscription's service with the player's token, and throws on an
 * unsuccessful status so that Read can turn it into an empty answer.
 */
#include "game/town/daily/Glintraometer.h"

#include "engine/net/ContentServer.h"
#include "engine/net/Network.h"
#include "game/content/catalogs/CatalogsConfig.h"
#include "game/town/daily/DailyConfig.h"

namespace town {

// Service and path are taken by value, so the coroutine keeps its own copies while it waits for
// the network.
Task<std::string> Glintraometer::GetText(Glintraometer service, std::string path) {
  auto& config = *service.Config;
  auto host = service.ApiEnv == host::ApiEnvironment::prod ? config.ProductionHost : config.TestingHost;
  if (host == content::CatalogAsset::TheContentServer) host = The<ContentServer>().Address();
  HttpRequest request{.Url = fmt::format("{}/{}", host, path),
                      .Headers = {{"Authorization", "OAuth " + service.AuthToken}}};
  auto response = co_await The<Network>().Send(std::move(request));
  if (!response.IsSuccess()) throw Failure(StatusName(response.Status));
  co_return response.Body;
}

}  // namespace town
