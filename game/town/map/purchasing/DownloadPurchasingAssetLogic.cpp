/*
 * Loads the model for a purchase, keeping a flag raised while at least one download runs. Failures
 * end as false.
 */
#include "game/town/map/purchasing/DownloadPurchasingAssetLogic.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "game/core/ext/StringExtensions.h"

namespace town::map {

Task<bool> DownloadPurchasingAssetLogic::DownloadAsset(std::string assetKey) {
  ++_downloads;
  _ctx.IsAwaitDownload->Set(true);
  bool isLoaded = co_await Load(std::move(assetKey));
  // With two downloads at once, the first to end leaves 1 and the flag stays up; the second leaves
  // 0 and lowers it.
  _ctx.IsAwaitDownload->Set(--_downloads > 0);
  co_return isLoaded;
}

Task<bool> DownloadPurchasingAssetLogic::Load(std::string assetKey) {
  if (IsEmpty(assetKey)) {
    Log::Warning("Invalid assetKey {}", assetKey);
    co_return false;
  }
  try {
    co_return bool(co_await content::LoadOrForget<SceneObject>(_ctx.AssetLoader, assetKey));
  } catch (...) {
    Log::Exception();
    co_return false;
  }
}

}  // namespace town::map
