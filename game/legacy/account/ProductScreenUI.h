#pragma once

#include "engine/math/Curve.h"
#include "engine/tweens/Tween.h"
#include "game/legacy/products/ProductContext.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class Graphic;
class Text;
}  // namespace engine
namespace ui::zorvik {
class AnchorPositionTargets;
class UIButton;
}  // namespace ui::zorvik

namespace legacy {

class AssetPreviewLoader;
class RegionStickerSimpleUiView;

// A bin that opens as the player thinks of selling.
class GarbageButton final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  const Ref<ui::zorvik::UIButton>& Button() const { return _button; }
  // From closed, at 0, to open, at 1.
  void SetOpen(float value);

 private:
  Ref<ui::zorvik::UIButton> _button;
  Ref<Graphic> _topImage, _bottomImage;
  float _topAngle = 18.2f, _bottomAngle = -6;
  Color _closedColor, _openColor;
};

// The card of a building, a vehicle or a neighbour that was tapped on the map.
class ProductScreenUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/account/Product";

  // Before the card is opened.
  ProductContext LastClickedProduct;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

  static CardType GetCardType(const std::string& assetKey);

 private:
  bool CanBeSold(CardType type) const;
  void ShowSellDialogue(bool isShown);
  void ApplySellDialogue(float openness);
  void OnSellButtonClicked();

  Ref<AssetPreviewLoader> _preview;
  Ref<Text> _name, _description;
  // What is there for one kind of product only.
  std::map<CardType, Ref<SceneObject>> _relatedElements;
  Ref<SceneObject> _miningBlock;
  Ref<RegionStickerSimpleUiView> _regionSticker;
  // A tap there closes the card.
  Ref<ui::zorvik::UIButton> _beside;

  Ref<GarbageButton> _garbageButton;
  Ref<ui::zorvik::AnchorPositionTargets> _sellDialogue;
  Ref<ui::zorvik::UIButton> _sellButton;
  Ref<Text> _sellCost;
  Curve _showCurve;
  float _animationTime = 0.25f;

  // Of the question whether to sell it, from 0 to 1.
  float _openness = 0;
  bool _isAsking = false;
  Ref<Tween> _asking;
};

}  // namespace legacy
