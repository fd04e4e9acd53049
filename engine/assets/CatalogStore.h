#pragma once

#include "engine/assets/CatalogManifest.h"

namespace engine {

// What the device keeps of catalogs: of each its latest manifest, and the files of that version that were needed. A
// file lies under its hash, so it is still there in a version that hasn't changed it. Usable from any thread.
class CatalogStore {
 public:
  explicit CatalogStore(std::filesystem::path folder) : _folder(std::move(folder)) {}

  // The stored manifest whose version is among these, unless it has been damaged.
  std::optional<CatalogManifest> FindManifest(const std::vector<std::string>& versions) const;
  // Throws away what only other versions of the catalog had.
  void Keep(const CatalogManifest& manifest) const;

  std::filesystem::path PlaceOf(const CatalogManifest& manifest, const std::string& path) const;

 private:
  std::filesystem::path _folder;
};

}  // namespace engine
