/*
 * Indexes the files of all catalogs once, when constructed, and then packs single catalogs from
 * that index. One map leads from a catalog to its files; the other leads from a key to the paths
 * that share it in any catalog, and turns the keys named in a file into its needs. Packing reads
 * the sources again, so they must still be in place.
 */
#include "workshop/catalogs/CatalogPacker.h"

#include "engine/data/FieldType.h"
#include "engine/files/File.h"
#include "workshop/run/Job.h"

namespace workshop {

namespace fs = std::filesystem;
using engine::CatalogManifest;

namespace {

constexpr std::string_view NeedsExtension = ".needs";

// Recurses through arrays and objects. Iterating over an object yields its values, so member names
// are not collected.
void CollectTexts(const engine::Json& data, std::set<std::string>& texts) {
  if (data.is_string()) texts.insert(data.get<std::string>());
  if (!data.is_structured()) return;
  for (auto& part : data) CollectTexts(part, texts);
}

std::set<std::string> KeysNamedIn(const fs::path& source) {
  std::set<std::string> keys;
  try {
    if (source.extension() == ".json") CollectTexts(engine::ParseJson(engine::ReadFile(source)), keys);
  } catch (const engine::BadData& failure) {
    throw engine::BadData(fmt::format("{}: {}", source.native(), failure.what()));
  }
  // Most files have no such list beside them; then the stream fails to open and the loop ends at
  // once.
  std::ifstream lines(fs::path(source) += NeedsExtension);
  for (std::string key; std::getline(lines, key);) keys.insert(key);
  return keys;
}

}  // namespace

CatalogPacker::CatalogPacker(const std::vector<fs::path>& roots) {
  for (auto& root : roots) {
    for (auto& file : FilesBelow(root)) {
      if (!file.has_parent_path()) continue;
      std::string id = *file.begin(), path = file.lexically_relative(id);
      auto& sources = _sources[id];
      // A hidden file is enough to make a catalog that has no assets yet.
      if (file.extension() == NeedsExtension || file.filename().native().starts_with('.')) continue;
      // All roots feed the same map, so one path below two roots is refused rather than one file
      // hiding the other. The manifest's name is reserved because Pack writes there.
      if (path == CatalogManifest::FileName || !sources.emplace(path, root / file).second) {
        throw engine::BadData(fmt::format("The catalog '{}' would have two files '{}'", id, path));
      }
      _pathsByKey[CatalogManifest::KeyOf(path)].insert(path);
    }
  }
}

std::vector<std::string> CatalogPacker::Ids() const {
  std::vector<std::string> ids;
  for (auto& [id, sources] : _sources) ids.push_back(id);
  return ids;
}

// Map and set are sorted, so the same files give the same text in whatever order the folders were
// read.
std::string CatalogPacker::Listing() const {
  std::string listing;
  for (auto& [key, paths] : _pathsByKey) listing += fmt::format("{}\n", fmt::join(paths, "\n"));
  return listing;
}

void CatalogPacker::Pack(const std::string& id, const fs::path& folder) const {
  CatalogManifest manifest{.Id = id};
  for (auto& [path, source] : _sources.at(id)) {
    manifest.Put(path, engine::ReadFile(source)).Needs = NeedsOf(path, source);
    fs::create_directories((folder / path).parent_path());
    fs::copy_file(source, folder / path, fs::copy_options::overwrite_existing);
  }
  engine::WriteFile(folder / CatalogManifest::FileName, manifest.ToText());
}

std::vector<std::string> CatalogPacker::NeedsOf(const std::string& path, const fs::path& source) const {
  std::set<std::string> needs;
  for (auto& key : KeysNamedIn(source)) {
    // A text that is no file's key, such as an ordinary name, is passed over without an error.
    if (auto named = _pathsByKey.find(key); named != _pathsByKey.end()) {
      needs.insert(named->second.begin(), named->second.end());
    }
  }
  // A file that names its own key would need itself; others that share the key stay.
  needs.erase(path);
  return {needs.begin(), needs.end()};
}

}  // namespace workshop
