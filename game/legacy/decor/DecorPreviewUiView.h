#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"
#include "game/legacy/decor/DecorConfigPack.h"

namespace engine {
class Image;
}
namespace ui::town {
class SimpleShowHideAnimation;
}

namespace legacy {

class AssetPreviewLoader;

// A card with the building that the player has in hand, and the sign of its decor type. When that changes, the card
// turns over.
class DecorPreviewUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // The whole card. One that is hidden is switched off.
  void ResetToShown();
  void PlayShowTween();
  void PlayHideTween();

  // The first building since it was opened, whose picture grows as soon as it has come, and any other one.
  void PlayShowPreview(const std::string& assetKey, const DecorConfig& decor);
  void PlayChangePreview(const std::string& assetKey, const DecorConfig& decor);

 private:
  void HidePreview();
  void Load(const std::string& assetKey, const DecorConfig& decor);
  void Reveal();
  void PlayChangeCard();

  Ref<AssetPreviewLoader> _assetView;
  // Around the picture, smaller for large buildings.
  Ref<RectTransform> _previewContainer;
  Ref<RectTransform> _previewCard;
  Ref<ui::town::SimpleShowHideAnimation> _previewView;
  float _hidePreviewTime = 0.4f, _showPreviewTime = 0.4f;
  Ref<Image> _decorTypeIcon;
  Ref<RectTransform> _decorTypeRoot;

  bool _isLeaving = false;
  bool _animationFlip = false;
  Ref<Tween> _change, _turn;
};

}  // namespace legacy
