/*
 * Turns a path into an address on the content server and waits for the catalog there, unless no
 * server is set.
 */
#include "game/tools/trials/ServedContent.h"

#include "engine/net/ContentServer.h"
#include "game/content/CatalogLoader.h"

namespace tools {

Task<bool> LoadServedCatalog(std::string path) {
  if (The<ContentServer>().Address().empty()) co_return false;
  auto catalog = New<content::CatalogLoader>();
  co_await catalog->LoadCatalog(The<ContentServer>().UrlOf(path));
  catalog->Dispose();
  co_return true;
}

}  // namespace tools
