/*
 * Gathers files and their manifest entries, then publishes them as answers of the fake servers
 * under a folder named by the catalog's id and version.
 */
#include "engine/test/ServedCatalog.h"

#include "engine/net/ContentServer.h"
#include "engine/net/Url.h"

namespace engine {

void ServedCatalog::Put(const std::string& path, std::string bytes, std::vector<std::string> needs) {
  // The manifest must see the bytes before the next line moves them away.
  _manifest.Put(path, bytes).Needs = std::move(needs);
  _files[path] = std::move(bytes);
}

std::string ServedCatalog::Publish(FakeTransport& servers) const {
  auto urlOf = [folder = fmt::format("catalogs/{}/{}", _manifest.Id, _manifest.Version())](std::string_view path) {
    return Url::OfWeb(The<ContentServer>().UrlOf(fmt::format("{}/{}", folder, path))).Text();
  };
  for (auto& [path, bytes] : _files) servers.Answer(urlOf(path), bytes);
  // The manifest is served beside the files, and its address is what a loader gets.
  servers.Answer(urlOf(CatalogManifest::FileName), _manifest.ToText());
  return urlOf(CatalogManifest::FileName);
}

}  // namespace engine
