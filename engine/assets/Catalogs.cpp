/*
 * Decides which files a load needs, starts to fetch those that aren't on the device, and swaps one
 * version of a catalog for another. Fetch collects paths through FilesNeededFor and has the
 * catalogs' files download themselves; once they are at hand, FindFile gives their places. Add
 * puts a catalog into the shared list that the lookups go through from the front, and then has the
 * assets forgotten that the change made stale.
 */
#include "engine/assets/Catalogs.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Catalog.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/IgnoreFailure.h"

namespace engine {

float AssetDownload::Progress() const {
  double received = 0, size = 0;
  for (auto& file : Files) {
    received += double(file->Received());
    size += double(file->Listed().Size);
  }
  return size > 0 ? float(received / size) : 0;
}

std::optional<AssetDownload> Catalogs::Fetch(std::string_view key) {
  AssetDownload download;
  std::vector<Task<>> tasks;
  auto paths = FilesNeededFor(key);
  // What others need goes first.
  for (auto path = paths.rbegin(); path != paths.rend(); ++path) {
    auto catalog = CatalogWith(*path);
    auto file = catalog->Find(*path);
    if (file->IsAtHand()) continue;
    download.Files.push_back(file);
    tasks.push_back(file->Fetch(catalog->UrlOf(*path)));
  }
  if (tasks.empty()) return {};
  // A server that is down fails the load once, and not once more in the log for each further file.
  for (auto& task : tasks) IgnoreFailure(task);
  download.End = WhenAll(std::move(tasks));
  return download;
}

tsl::ordered_set<std::string> Catalogs::FilesNeededFor(std::string_view key) const {
  tsl::ordered_set<std::string> paths;
  for (auto& catalog : _catalogs) {
    auto own = catalog->_pathsByKey.find(key);
    if (own != catalog->_pathsByKey.end()) paths.insert(own->second.begin(), own->second.end());
  }
  // The set grows while it is walked, hence the index: for "Park" it gets the scene, then oak,
  // then the leaf. It drops repeats, so files that need each other don't keep the loop going.
  // Paths that no catalog lists are left out, which is why Fetch needn't check CatalogWith for
  // null.
  for (size_t i = 0; i < paths.size(); ++i) {
    auto file = CatalogWith(*paths.nth(i))->Find(*paths.nth(i));
    for (auto& needed : file->Listed().Needs) {
      if (CatalogWith(needed)) paths.insert(needed);
    }
  }
  return paths;
}

std::optional<std::filesystem::path> Catalogs::FindFile(std::string_view path) const {
  auto catalog = CatalogWith(path);
  if (!catalog) return {};
  if (auto file = catalog->Find(path); file->IsAtHand()) return file->Place();
  throw MissingAsset(fmt::format("'{}' of the catalog '{}' hasn't been downloaded", path, catalog->Id()));
}

std::set<std::string> Catalogs::Keys() const {
  std::set<std::string> keys;
  for (auto& catalog : _catalogs) {
    for (auto& [key, paths] : catalog->_pathsByKey) keys.insert(key);
  }
  return keys;
}

bool Catalogs::Add(const Ref<Catalog>& catalog) {
  std::set<std::string> changed;
  for (auto& [path, file] : catalog->_files) changed.insert(path);

  auto same = std::ranges::find(_catalogs, catalog->Id(), [](auto& known) { return known->Id(); });
  if (same == _catalogs.end()) {
    _catalogs.push_front(catalog);
  } else {
    // Checked before anything is changed, so an overtaken version leaves the list and the loaded
    // assets as they were.
    if ((*same)->_turn > catalog->_turn) return false;
    auto old = std::exchange(*same, catalog);
    for (auto& [path, file] : old->_files) {
      auto now = catalog->Find(path);
      if (now && now->Listed() == file->Listed()) {
        // An unchanged file keeps its old object, so the state of its download carries over to the
        // new version.
        catalog->_files[path] = file;
        changed.erase(path);
      } else {
        changed.insert(path);
      }
    }
  }
  ForgetAssetsOf(std::move(changed));
  return true;
}

void Catalogs::ForgetAssetsOf(std::set<std::string> changed) const {
  // What refers to a changed file holds its old content, too.
  auto isChanged = [&](const std::string& path) { return changed.contains(path); };
  // Repeats until a pass adds nothing. With a changed leaf, the first pass adds oak, the second
  // Park, whose path sorts before oak's and was looked at too early, and the third finds no more.
  for (size_t known = 0; std::exchange(known, changed.size()) < changed.size();) {
    for (auto& catalog : _catalogs) {
      for (auto& [path, file] : catalog->_files) {
        if (std::ranges::any_of(file->Listed().Needs, isChanged)) changed.insert(path);
      }
    }
  }
  for (auto& path : changed) The<Assets>().Forget(CatalogManifest::KeyOf(path));
}

Ref<Catalog> Catalogs::CatalogWith(std::string_view path) const {
  auto found = std::ranges::find_if(_catalogs, [&](auto& catalog) { return catalog->_files.contains(path); });
  return found == _catalogs.end() ? nullptr : *found;
}

}  // namespace engine
