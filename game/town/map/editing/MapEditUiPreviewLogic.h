#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {
class KeyedAssetLoader;
}

namespace engine {
class Image;
class Tween;
}  // namespace engine

namespace town::map {

// Fetches the picture of what is being placed, and fades it in. Without one the images stay clear.
class MapEditUiPreviewLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<content::KeyedAssetLoader> AssetLoader;
    std::vector<Ref<Image>> PreviewImages;
  };

  explicit MapEditUiPreviewLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Takes the place of the picture before, also of one that is still on its way.
  Task<> LoadImage(std::string assetKey);
  void UnloadImage();

 private:
  void OnDispose() override { UnloadImage(); }

  Ctx _ctx;
  std::string _loadedAssetKey;
  Ref<Tween> _fadeTween;
};

}  // namespace town::map
