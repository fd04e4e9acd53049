/*
 * Loads assets on demand and keeps each under its target and key, so that later requests share one
 * object. A target either brings its own loader or has its record made from a data file and then
 * filled field by field.
 */
#include "engine/data/Assets.h"

#include "engine/data/DataFile.h"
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

}  // namespace

Assets::Assets() {
  // Templates are scene objects, which can't do without the world while they end.
  The<World>();
}

Assets::~Assets() {
  for (auto& [target, assets] : _loaded) {
    for (auto& [key, asset] : assets) {
      if (auto object = asset.As<SceneObject>()) object->DestroyNow();
    }
  }
}

Ref<Object> Assets::Load(const Target& target, std::string_view key) {
  auto asset = Find(target, key);
  if (!asset) throw MissingAsset(fmt::format("there is no {} '{}'", ShortTypeName(*target.Info), key));
  return asset;
}

Ref<Object> Assets::Find(const Target& target, std::string_view key) {
  auto& assets = _loaded[&target];
  if (auto known = assets.find(key); known != assets.end()) return known->second;
  auto asset = target.Load ? target.Load(key) : target.Make ? LoadRecord(target, key) : nullptr;
  // Looks the map up afresh, since loading may itself ask for other assets and change `_loaded`. A
  // failure isn't remembered, so the next request tries again.
  if (asset) _loaded[&target].emplace(key, asset);
  return asset;
}

void Assets::UnloadUnused() {
  bool hasUnloaded = true;
  // What is forgotten may have been the last to refer to something else.
  while (std::exchange(hasUnloaded, false)) {
    for (auto& [target, assets] : _loaded) {
      // Records stay loaded even when nothing else uses them.
      if (target->Teller) continue;
      hasUnloaded |= std::erase_if(assets, [](auto& entry) { return !entry.second->IsShared(); }) > 0;
    }
  }
}

}  // namespace engine
