#pragma once

#include "engine/streams/Property.h"
#include "game/content/KeyedAssetLoader.h"

namespace town::map {

// Sees to it that the model of an item is there before the item is put on the map.
class DownloadPurchasingAssetLogic final : public Object {
 public:
  struct Ctx {
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<Property<bool>> IsAwaitDownload;
  };

  explicit DownloadPurchasingAssetLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Whether the model is loaded now. A failure has been logged.
  Task<bool> DownloadAsset(std::string assetKey);

 private:
  Task<bool> Load(std::string assetKey);

  Ctx _ctx;
  int _downloads = 0;
};

}  // namespace town::map
