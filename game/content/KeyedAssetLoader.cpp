/*
 * Shares one load per key among those who ask for it. The loader finds or makes the resource of a
 * key, and the resource starts the load or joins the one under way, then keeps the handle.
 * Unloading removes the resource from the map, so the next request for that key begins afresh with
 * a new one.
 */
#include "game/content/KeyedAssetLoader.h"

#include "engine/base/Log.h"

namespace content {

Task<Ref<Object>> KeyedAssetResource::LoadAssetAsync(const Target* target, std::function<void(float)> progress) {
  _isWanted = true;
  if (!_handle) {
    if (!_task) _task = LoadKeyedAsync(target, std::move(progress));
    auto handle = co_await _task;
    // A failed load throws from the wait above and skips this line, so the failed task stays and
    // gives later callers the same failure.
    _task = {};
    // `UnloadAsset` found no handle while the load was under way, so what arrives after it is
    // disposed here.
    if (!_isWanted) {
      handle->Dispose();
      co_return nullptr;
    }
    _handle = handle;
  }
  co_return GetAsset(*target);
}

Task<Ref<AssetHandle>> KeyedAssetResource::LoadKeyedAsync(const Target* target, std::function<void(float)> progress) {
  auto handle = The<AssetLoader>().Load(*target, _assetKey, std::move(progress));
  co_await handle->GetTask();
  Log::Info("Resource: {} loaded successfully", _assetKey);
  co_return handle;
}

const Ref<Object>& KeyedAssetResource::GetAsset(const Target& target) const {
  auto& asset = _handle->Asset();
  // The first caller's target chose what was loaded. A later caller may ask for the same key as
  // another type, which fails here and leaves the loaded asset as it is.
  if (!target.Cast(asset.Get())) {
    throw InvalidCast(
        fmt::format("'{}' was loaded as something else than a {}", _assetKey, ShortTypeName(*target.Info)));
  }
  return asset;
}

void KeyedAssetResource::UnloadAsset() {
  _isWanted = false;
  if (auto handle = std::exchange(_handle, nullptr)) handle->Dispose();
}

Task<Ref<Object>> KeyedAssetLoader::LoadAssetAsync(const Target* target, std::string assetKey,
                                                   std::function<void(float)> progress) {
  // An asset loaded after disposal would stay in the map with nobody left to unload it.
  if (IsDisposed()) throw ObjectDisposed("Loader was disposed");
  auto& resource = _resources[assetKey];
  if (!resource) resource = New<KeyedAssetResource>(assetKey);
  auto loading = resource->LoadAssetAsync(target, std::move(progress));
  co_return co_await loading;
}

void KeyedAssetLoader::UnloadAsset(const std::string& assetKey) {
  auto found = _resources.find(assetKey);
  if (found == _resources.end()) return;
  found->second->UnloadAsset();
  _resources.erase(found);
}

void KeyedAssetLoader::UnloadAllAssets() {
  // The map is emptied before the first asset is unloaded, so the loop runs over a map that calls
  // to the loader can't change.
  for (auto& [key, resource] : std::exchange(_resources, {})) resource->UnloadAsset();
}

bool KeyedAssetLoader::IsAssetLoaded(const std::string& assetKey) const {
  auto found = _resources.find(assetKey);
  return found != _resources.end() && found->second->IsLoaded();
}

}  // namespace content
