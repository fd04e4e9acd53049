/*
 * Lets callers who wait for the same picture share one task, while a further call starts a fresh
 * load that takes over the asking.
 */
#include "game/town/shop/cards/ShopAssetsLoadLogic.h"

#include "engine/draw/Sprite.h"
#include "game/content/LoadUntilThere.h"
#include "game/core/ext/StringExtensions.h"

namespace town::shop {

Task<Ref<Sprite>> ShopAssetsLoadLogic::TryLoadSprite(std::string assetKey) {
  if (IsDisposed() || IsEmpty(assetKey)) return Task<Ref<Sprite>>::Done(nullptr);
  auto& loaded = _pictures[assetKey].Loaded;
  // A finished source would hand out its old picture, even after UnloadAllAssets, so a new one is
  // begun.
  if (loaded.IsDone()) loaded = {};
  auto picture = loaded.GetTask();
  // Whoever goes on with it may look again, or be the end of this.
  Load(std::move(assetKey));
  return picture;
}

Task<> ShopAssetsLoadLogic::Load(std::string assetKey) {
  // The reference outlives the wait because a std::map does not move its entries and none is
  // erased here.
  auto& picture = _pictures[assetKey];
  auto load = [=, this] { return content::LoadIfReachable<Sprite>(_ctx.AssetLoader, assetKey); };
  picture.Loaded.Complete(*co_await UntilAnswered(*this, picture.Askers, load));
}

void ShopAssetsLoadLogic::UnloadAllAssets() {
  for (auto& [key, picture] : _pictures) _ctx.AssetLoader->UnloadAsset(key);
}

}  // namespace town::shop
