/*
 * Makes a catalog from its manifest, which is taken from the store on the device or else
 * downloaded, and registers it with `Catalogs`. Only the manifest is fetched here; each file just
 * gets an entry with the place of its copy. Finding, parsing and keeping the manifest run on the
 * thread pool.
 */
#include "engine/assets/Catalog.h"

#include "engine/assets/CatalogStore.h"
#include "engine/assets/Catalogs.h"
#include "engine/files/PersistentData.h"
#include "engine/net/Download.h"
#include "engine/tasks/ThreadPool.h"

namespace engine {

namespace {

Url ManifestAt(std::string_view address) {
  auto url = Url::OfWeb(address);
  if (url.Path().ends_with(".json")) return url;
  // '/town' and '/town/' both lead to the manifest inside that folder.
  return url.Resolve(fmt::format("{}{}{}", url.Path(), url.Path().ends_with('/') ? "" : "/", CatalogManifest::FileName))
      .value();
}

}  // namespace

Task<Ref<Catalog>> Catalog::Load(std::string address) {
  auto url = ManifestAt(address);
  // Taken before the first wait, so it tells the order of the requests and not of their answers.
  int turn = The<Catalogs>().NextTurn();
  CatalogStore store(The<PersistentData>().PathOf("catalogs"));

  auto manifest = co_await RunOnPool([store, url] { return store.FindManifest(url.Segments()); });
  bool wasStored = manifest.has_value();
  if (!wasStored) {
    auto text = co_await InTwoTries([url] { return Download(url.Text()); });
    manifest = co_await RunOnPool([text] { return CatalogManifest::Parse(text); });
  }

  auto catalog = New<Catalog>(*manifest, url, store);
  catalog->_turn = turn;
  if (The<Catalogs>().Add(catalog) && !wasStored) co_await RunOnPool([store, manifest] { store.Keep(*manifest); });
  co_return catalog;
}

Catalog::Catalog(const CatalogManifest& manifest, Url address, const CatalogStore& store)
    : _id(manifest.Id), _address(std::move(address)) {
  for (auto& [path, listed] : manifest.Files) {
    _files[path] = New<CatalogFile>(listed, store.PlaceOf(manifest, path));
    // Several files can share one key, so each key has a list.
    _pathsByKey[CatalogManifest::KeyOf(path)].push_back(path);
  }
}

Ref<CatalogFile> Catalog::Find(std::string_view path) const {
  auto found = _files.find(path);
  return found == _files.end() ? nullptr : found->second;
}

std::string Catalog::UrlOf(std::string_view path) const {
  // Resolved against the manifest's address: for a manifest in '/town/', 'sounds/horn.ogg' becomes
  // './sounds/horn.ogg' and then '/town/sounds/horn.ogg'.
  std::string link = ".";
  for (auto& name : std::filesystem::path(path)) link += "/" + EscapeForUrl(name.native());
  return _address.Resolve(link).value().Text();
}

}  // namespace engine
