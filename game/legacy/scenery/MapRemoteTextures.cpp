/*
 * Fetches textures by key and puts them into the materials of the map. LoadTextures starts from
 * the keys gathered in the constructor and waits for one load each; each load tries several times,
 * with a time limit for every try.
 */
#include "game/legacy/scenery/MapRemoteTextures.h"

#include "engine/draw/Material.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/IgnoreFailure.h"
#include "game/analytics/older/LoadingAnalytics.h"
#include "game/legacy/content/ResourcesEntity.h"

namespace legacy {

RECORD(MapRemoteTexturesView)

void MapRemoteTexturesView::MaterialInfo::Fields(engine::Fields& f) {
  f("TextureAssetKey", TextureAssetKey);
  f("Material", Material);
  f("Property", Property);
}

MapRemoteTextures::MapRemoteTextures(const Ref<MapRemoteTexturesView>& view) {
  // Materials with the same key are grouped, so that their texture is requested once for all of
  // them.
  for (auto& info : view->MaterialInfos) _materials[info.TextureAssetKey].push_back(info);
}

Task<> MapRemoteTextures::LoadTextures() {
  std::vector<Task<>> loads;
  for (auto& [key, materials] : _materials) loads.push_back(LoadTexture(key));
  co_await WhenAll(std::move(loads));
}

Task<> MapRemoteTextures::LoadTexture(std::string key) {
  auto timing = New<analytics::LoadingAnalytics>("S3: Load texture: " + key, TimeOut);
  auto texture = co_await LoadTexture(key, RetryCount, TimeOut);
  // Nothing may be set on the materials once this was disposed during the wait.
  ThrowIfDisposed();
  for (auto& info : _materials.at(key)) info.Material->SetTexture(info.Property, texture);
}

Task<Ref<Texture>> MapRemoteTextures::LoadTexture(std::string key, int retryCount, float timeOut) const {
  for (int attempt = 1;; ++attempt) {
    auto load = The<ResourcesStatic>().GetAsync<Texture>(key, true);
    // It isn't called off, and may still fail when it is too late.
    IgnoreFailure(load);
    try {
      co_return co_await WithTimeout(load, timeOut);
    } catch (const OperationCancelled&) {
      // Being called off is no failed attempt and goes to the caller without a retry.
      throw;
    } catch (const Failure&) {
      ThrowIfDisposed();
      // The first attempt counts too: with 3, two failures give warnings and the third is thrown.
      if (attempt == retryCount) {
        Log::Error("S3: Cant load texture: {}", key);
        throw;
      }
      Log::Warning("S3: Cant load texture: {}. Retry {}", key, attempt);
    }
  }
}

}  // namespace legacy
