#pragma once

#include "engine/base/Runtime.h"
#include "engine/tasks/Task.h"

namespace engine {

class Catalog;
class CatalogFile;

// The files of one asset on their way to the device, with those of all that it refers to.
struct AssetDownload {
  // Throws what made one of them fail.
  Task<> End;
  std::vector<Ref<CatalogFile>> Files;

  // From 0 to 1.
  float Progress() const;
};

// The catalogs that have been loaded. Of two that have the same file, the one that came later counts.
class Catalogs final : public Module {
 public:
  // Begins to download what the asset with this key lacks; nothing when it can be loaded at once.
  std::optional<AssetDownload> Fetch(std::string_view key);

  // Nothing when no catalog lists the file. Throws `MissingAsset` when it hasn't been fetched.
  std::optional<std::filesystem::path> FindFile(std::string_view path) const;

  std::set<std::string> Keys() const;

 private:
  friend class Catalog;

  int NextTurn() { return ++_lastTurn; }
  // In place of another version of it. False when that one was asked for later, and stays.
  bool Add(const Ref<Catalog>& catalog);
  void ForgetAssetsOf(std::set<std::string> changed) const;

  Ref<Catalog> CatalogWith(std::string_view path) const;
  // Its own, then those that these need.
  tsl::ordered_set<std::string> FilesNeededFor(std::string_view key) const;

  // The latest first.
  std::deque<Ref<Catalog>> _catalogs;
  int _lastTurn = 0;
};

}  // namespace engine
