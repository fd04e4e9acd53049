/*
 * Keeps loaded assets by type and key. A search looks among the known ones first, then runs the
 * type's own loader or reads a record from its file, which may come back here for the assets that
 * the record names. What is forgotten moves to a second list, and unloading clears both of what
 * only the library still holds. Templates are destroyed explicitly rather than just let go.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/Catalogs.h"
#include "engine/assets/DataFile.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/World.h"

namespace engine {

namespace {

Ref<Object> LoadRecord(const Target& target, std::string_view key) {
  auto file = DataFile::Find(key);
  if (!file) return {};
  auto record = target.Make(file->Data);
  if (record) DataFileReader(file->Path).Read(target.Cast(record.Get()), target.Teller, file->Data);
  return record;
}

bool EndIfUnused(Object& asset) {
  auto* original = dynamic_cast<SceneObject*>(&asset);
  // The one reference is the library's own.
  if (!original) return asset.ReferenceCount() == 1;
  if (original->IsInUse()) return false;
  // Its parts may refer to each other in circles.
  original->DestroyNow();
  return true;
}

void EndIfTemplate(const Ref<Object>& asset) {
  if (auto original = asset.As<SceneObject>()) original->DestroyNow();
}

}  // namespace

Assets::Assets() : _folders{MadeFolder() / "assets", GameFolder() / "assets"} {
  // Templates are scene objects, which can't do without the world while they end.
  The<World>();
}

Assets::~Assets() {
  for (auto& [target, assets] : _loaded) {
    for (auto& [key, asset] : assets) EndIfTemplate(asset);
  }
  std::ranges::for_each(_outdated, EndIfTemplate);
}

Ref<Object> Assets::Load(const Target& target, std::string_view key) {
  auto asset = Find(target, key);
  if (!asset) throw MissingAsset(fmt::format("there is no {} '{}'", ShortTypeName(*target.Info), key));
  return asset;
}

Ref<Object> Assets::Find(const Target& target, std::string_view key) {
  // A component is no asset of its own: its template is loaded under the key, and the part is
  // looked up in it each time.
  if (target.IsOfScene && !target.Load) {
    auto original = Find<SceneObject>(key);
    return original ? original->FindPart(target) : nullptr;
  }
  // This reference outlives nested loads that add other types, since an unordered map never moves
  // its elements.
  auto& assets = _loaded[&target];
  if (auto known = assets.find(key); known != assets.end()) return known->second;

  std::pair self(&target, key);
  // A load that asks for the same type and key again further down would never end.
  if (std::ranges::find(_loading, self) != _loading.end()) throw BadData(fmt::format("'{}' is a part of itself", key));
  struct Loading {
    decltype(_loading)& Assets;
    // Runs also when the load throws, or the key would seem to be still loading ever after.
    ~Loading() { Assets.pop_back(); }
  } loading{_loading};
  _loading.push_back(self);
  auto asset = target.Load ? target.Load(key) : target.Make ? LoadRecord(target, key) : nullptr;
  // A missing asset isn't remembered, so the next search tries again.
  if (asset) assets.emplace(key, asset);
  return asset;
}

std::optional<std::filesystem::path> Assets::FindFile(std::string_view path) const {
  // A path may have come from outside.
  auto normal = std::filesystem::path(path).lexically_normal();
  // 'a/../b' becomes 'b' and passes, while '../b' is refused.
  if (normal.is_absolute() || normal.native().starts_with("..")) {
    throw ArgumentError(fmt::format("'{}' is no path below a folder of assets", path));
  }
  if (auto downloaded = The<Catalogs>().FindFile(path)) return downloaded;
  // Backwards, so that the folder added last wins.
  for (auto folder = _folders.rbegin(); folder != _folders.rend(); ++folder) {
    std::error_code tooLong;
    if (std::filesystem::exists(*folder / path, tooLong)) return *folder / path;
  }
  return {};
}

void Assets::Forget(std::string_view key) {
  for (auto& [target, assets] : _loaded) {
    auto known = assets.find(key);
    if (known != assets.end()) _outdated.push_back(std::move(assets.extract(known).mapped()));
  }
}

void Assets::UnloadUnused() {
  bool hasUnloaded = true;
  // What is forgotten may have been the last to refer to something else.
  while (std::exchange(hasUnloaded, false)) {
    hasUnloaded |= std::erase_if(_outdated, [](auto& asset) { return EndIfUnused(*asset); }) > 0;
    for (auto& [target, assets] : _loaded) {
      if (target->Teller) continue;
      hasUnloaded |= std::erase_if(assets, [](auto& entry) { return EndIfUnused(*entry.second); }) > 0;
    }
  }
}

}  // namespace engine
