#pragma once

#include "engine/assets/AssetLoader.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {

// One asset of a `KeyedAssetLoader`. All who ask for it while it is being loaded wait for the same load.
class KeyedAssetResource final : public Object {
 public:
  explicit KeyedAssetResource(std::string assetKey) : _assetKey(std::move(assetKey)) {}

  bool IsLoaded() const { return bool(_handle); }

  // Nothing when it was unloaded meanwhile.
  Task<Ref<Object>> LoadAssetAsync(const Target* target, std::function<void(float)> progress);
  void UnloadAsset();

 private:
  Task<Ref<AssetHandle>> LoadKeyedAsync(const Target* target, std::function<void(float)> progress);
  const Ref<Object>& GetAsset(const Target& target) const;

  std::string _assetKey;
  // Once there is an asset, and somebody still wanted it.
  Ref<AssetHandle> _handle;
  Task<Ref<AssetHandle>> _task;
  bool _isWanted = false;
};

// Loads assets by their keys for one feature or scene, and holds them until they are unloaded or it is disposed.
//
//     auto tree = co_await _ctx.AssetLoader->LoadAssetAsync<SceneObject>("decors/tree");
//     if (!tree) co_return;
class KeyedAssetLoader final : public BaseDisposable {
 public:
  // Fails when the asset can't be loaded, and again until it is unloaded; ends without one when it is unloaded before
  // it is there. `progress` hears from 0 to 1 how far the load is, if this begins one.
  template <class T>
  Task<Ref<T>> LoadAssetAsync(std::string assetKey, std::function<void(float)> progress = {}) {
    auto asset = co_await LoadAssetAsync(&TypeOfField<Ref<T>>.GetTarget(), std::move(assetKey), std::move(progress));
    co_return asset.template As<T>();
  }

  void UnloadAsset(const std::string& assetKey);
  void UnloadAllAssets();

  // Not while it is still on its way.
  bool IsAssetLoaded(const std::string& assetKey) const;

 private:
  void OnDispose() override { UnloadAllAssets(); }

  Task<Ref<Object>> LoadAssetAsync(const Target* target, std::string assetKey, std::function<void(float)> progress);

  tsl::ordered_map<std::string, Ref<KeyedAssetResource>> _resources;
};

// Loads for those who may ask again: a failure is told, and then forgotten.
template <class T>
Task<Ref<T>> LoadOrForget(Ref<KeyedAssetLoader> loader, std::string assetKey) {
  try {
    co_return co_await loader->LoadAssetAsync<T>(assetKey);
  } catch (...) {
    if (loader && !loader->IsAssetLoaded(assetKey)) loader->UnloadAsset(assetKey);
    throw;
  }
}

}  // namespace content
