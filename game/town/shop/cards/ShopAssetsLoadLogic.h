#pragma once

#include "engine/tasks/CompletionSource.h"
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

  // Who has looked at a picture last asks for it, at once and on behalf of all who wait.
  struct Picture {
    CompletionSource<Ref<Sprite>> Loaded;
    int Askers = 0;
  };

  Task<> Load(std::string assetKey);

  Ctx _ctx;
  std::map<std::string, Picture> _pictures;
};

}  // namespace town::shop
