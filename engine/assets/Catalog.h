#pragma once

#include "engine/assets/CatalogFile.h"
#include "engine/net/Url.h"

namespace engine {

class CatalogStore;

// One version of a set of assets that don't come with the game. They are loaded by key like all others, and downloaded
// when they are first asked for.
class Catalog final : public Object {
 public:
  // Ends when its assets can be loaded, which they can until the game ends or another version takes its place. The
  // address is that of its manifest, or of the folder with it. One that names the manifest's version is asked only
  // once.
  static Task<Ref<Catalog>> Load(std::string address);

  Catalog(const CatalogManifest& manifest, Url address, const CatalogStore& store);

  const std::string& Id() const { return _id; }

  // Nothing when it lists no such file.
  Ref<CatalogFile> Find(std::string_view path) const;
  std::string UrlOf(std::string_view path) const;

 private:
  friend class Catalogs;

  std::string _id;
  Url _address;
  // Which of two versions was asked for later.
  int _turn = 0;
  std::map<std::string, Ref<CatalogFile>, std::less<>> _files;
  std::map<std::string, std::vector<std::string>, std::less<>> _pathsByKey;
};

}  // namespace engine
