/*
 * Loads one preview picture at a time and fades it into all the preview images. `_loadedAssetKey`
 * names the picture wanted now, and a load that resumes after its wait compares its own key with
 * it to learn whether it has been replaced.
 */
#include "game/town/map/editing/MapEditUiPreviewLogic.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Sprite.h"
#include "engine/tweens/Tweens.h"
#include "game/content/LoadUntilThere.h"
#include "game/core/ext/StringExtensions.h"

namespace town::map {

Task<> MapEditUiPreviewLogic::LoadImage(std::string assetKey) {
  constexpr float FadeDuration = 0.5f;
  UnloadImage();
  Cancel(_fadeTween);
  for (auto& image : _ctx.PreviewImages) {
    image->SetSprite(nullptr);
    image->SetColor({1, 1, 1, 0});
  }
  if (IsEmpty(assetKey)) co_return;

  // Set before the wait, so that `UnloadImage` can let go of a picture still on its way. The local
  // copy outlives a change of the member.
  std::string key = _loadedAssetKey = "previews/" + assetKey;
  auto sprite = co_await content::LoadUntilThere<Sprite>(*this, _ctx.AssetLoader, key);
  // It may have come after it was let go of.
  if (key != _loadedAssetKey) co_return _ctx.AssetLoader->UnloadAsset(key);
  if (!sprite) co_return;

  auto fade = New<Sequence>();
  for (auto& image : _ctx.PreviewImages) {
    image->SetSprite(sprite);
    fade->Join(FadeTo(image, 1, FadeDuration));
  }
  _fadeTween = fade;
}

void MapEditUiPreviewLogic::UnloadImage() {
  if (!_loadedAssetKey.empty()) _ctx.AssetLoader->UnloadAsset(std::exchange(_loadedAssetKey, ""));
}

}  // namespace town::map
