/*
 * Keeps catalogs in folders named by their ids, with the manifest named by its version and each
 * file below "files" in a folder named by its hash. FindManifest looks through all of them, Keep
 * makes one version the only one and drops the files it doesn't list, and PlaceOf works out where
 * a file belongs without touching the disk.
 */
#include "engine/assets/CatalogStore.h"

#include "engine/base/Log.h"
#include "engine/files/File.h"

namespace engine {

namespace {

// None when there is no such folder.
std::vector<std::filesystem::path> EntriesOf(const std::filesystem::path& folder) {
  std::error_code ignored;
  // The list is complete before it is returned, so Keep can delete entries while it goes through
  // them.
  return {std::filesystem::directory_iterator(folder, ignored), {}};
}

}  // namespace

std::optional<CatalogManifest> CatalogStore::FindManifest(const std::vector<std::string>& versions) const {
  for (auto& catalog : EntriesOf(_folder)) {
    for (auto& file : EntriesOf(catalog)) {
      if (file.extension() != ".json" || std::ranges::count(versions, file.stem().native()) == 0) continue;
      try {
        auto manifest = CatalogManifest::Parse(ReadFile(file));
        // The version is computed anew from the content, so a manifest that parses but was altered
        // doesn't match its name and is passed over.
        if (manifest.Version() == file.stem()) return manifest;
      } catch (const Failure& failure) {
        Log::Warning("{} is damaged: {}", file.native(), failure.what());
      }
    }
  }
  return {};
}

void CatalogStore::Keep(const CatalogManifest& manifest) const {
  auto folder = _folder / manifest.Id;
  auto name = manifest.Version() + ".json";
  std::set<std::string> hashes;
  for (auto& [path, file] : manifest.Files) hashes.insert(file.Hash);
  std::error_code ignored;
  for (auto& file : EntriesOf(folder / "files")) {
    if (!hashes.contains(file.filename())) std::filesystem::remove_all(file, ignored);
  }
  for (auto& file : EntriesOf(folder)) {
    if (file.extension() == ".json" && file.filename() != name) std::filesystem::remove(file, ignored);
  }
  WriteFile(folder / name, manifest.ToText());
}

std::filesystem::path CatalogStore::PlaceOf(const CatalogManifest& manifest, const std::string& path) const {
  // Loaders go by a file's name.
  return _folder / manifest.Id / "files" / manifest.Files.at(path).Hash / std::filesystem::path(path).filename();
}

}  // namespace engine
