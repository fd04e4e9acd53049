#pragma once

#include "engine/math/Ease.h"
#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class AssetHandle;
class Image;
class Tween;
}  // namespace engine

namespace ui::town {

// Shows a picture in its image as soon as it is loaded, and holds it for as long as it is shown.
class SpriteLoader final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnDestroy() override { Release(); }

  // Ends when the picture is there and fades in. Does nothing when it is the one that is shown already.
  Task<> LoadAsync(std::string assetKey);
  void Release();

 private:
  std::string _assetKey;
  bool _loadOnAwake = false;
  float _fadeInDuration = 0.2f;
  Ease _fadeInEase = Ease::OutQuad;

  Ref<Image> _image;
  float _initialAlpha = 1;
  std::string _currentAssetKey;
  Ref<AssetHandle> _handle;
  Ref<Tween> _alphaTween;
};

}  // namespace ui::town
