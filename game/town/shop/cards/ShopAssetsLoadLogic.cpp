#include "game/town/shop/cards/ShopAssetsLoadLogic.h"

#include "engine/draw/Sprite.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/ext/StringExtensions.h"

namespace town::shop {

Task<Ref<Sprite>> ShopAssetsLoadLogic::TryLoadSprite(std::string assetKey) {
  if (IsDisposed() || IsEmpty(assetKey)) co_return nullptr;
  _loadedAssets.insert(assetKey);
  try {
    co_return co_await content::LoadOrForget<Sprite>(_ctx.AssetLoader, assetKey);
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  co_return nullptr;
}

void ShopAssetsLoadLogic::UnloadAllAssets() {
  for (auto& key : std::exchange(_loadedAssets, {})) _ctx.AssetLoader->UnloadAsset(key);
}

}  // namespace town::shop
