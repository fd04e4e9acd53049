#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {
class KeyedAssetLoader;
}

namespace engine {
class Sprite;
}

namespace town::shop {

// Loads the pictures of cards, and lets go of them all at once.
class ShopAssetsLoadLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<content::KeyedAssetLoader> AssetLoader;
  };

  explicit ShopAssetsLoadLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // However long it takes. Nothing when there is none; the log tells.
  Task<Ref<Sprite>> TryLoadSprite(std::string assetKey);
  void UnloadAllAssets();

 private:
  void OnDispose() override { UnloadAllAssets(); }

  Ctx _ctx;
  std::set<std::string> _loadedAssets;
};

}  // namespace town::shop
