#include "game/town/shop/cards/ShopAssetsLoadLogic.h"

#include "engine/draw/Sprite.h"
#include "game/content/LoadUntilThere.h"
#include "game/core/ext/StringExtensions.h"

namespace town::shop {

Task<Ref<Sprite>> ShopAssetsLoadLogic::TryLoadSprite(std::string assetKey) {
  if (IsDisposed() || IsEmpty(assetKey)) co_return nullptr;
  _loadedAssets.insert(assetKey);
  co_return co_await content::LoadUntilThere<Sprite>(_ctx.AssetLoader, assetKey);
}

void ShopAssetsLoadLogic::UnloadAllAssets() {
  for (auto& key : std::exchange(_loadedAssets, {})) _ctx.AssetLoader->UnloadAsset(key);
}

}  // namespace town::shop
