#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/town/shop/cards/CardData.h"
#include "game/town/shop/cards/CardDetailUIView.h"

namespace ui::quor {
class ScrollSnapView;
class UiButton;
}  // namespace ui::quor

namespace town {
class LoadingSpinner;
}

namespace town::shop {

// What stands below a card of the carousel. Any of its parts may be missing.
class DetailCardButtonView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetLabel(std::string_view text);
  void SetAmount(double amount);
  void SetIcon(const Ref<Sprite>& icon);
  Observable<> Clicked() const;

 private:
  Ref<ui::quor::UiButton> _button;
  Ref<Text> _label, _amount;
  Ref<Image> _icon;
};

// A card of the carousel. It has a button of each kind and shows one, so that swiping makes none.
class CardCellView final : public engine::ListCellView {
 public:
  enum class ButtonKind { Buy, Earn, ToDistrict, Opened, Placed, Service };
  BOOST_DESCRIBE_NESTED_ENUM(ButtonKind, Buy, Earn, ToDistrict, Opened, Placed, Service)

  Ref<CardDetailUIView> CardUiView;
  std::function<void(ButtonKind)> ButtonHandler;

  void Fields(engine::Fields& f) override;

  void OnAwake() override;

  // Also the hint and the price tag.
  void HideButtons();
  DetailCardButtonView& ShowButton(ButtonKind kind);
  void ShowLockedHint(std::string_view text);
  // For a button that doesn't tell the price.
  void ShowPriceTag();
  // From 0 beside the middle to 1 in it.
  void SetCardBlend(float blend);

 private:
  std::map<ButtonKind, Ref<DetailCardButtonView>> _buttons;
  Ref<Text> _lockedTypeHint;
  Ref<SceneObject> _priceTag;
  float _minHeight = 0, _maxHeight = 0;
};

// The sheet with the carousel.
class DetailScrollUiView final : public UiComponent {
 public:
  Ref<engine::ListScroller> DetailScroller;
  Ref<ui::quor::ScrollSnapView> Snap;
  Ref<LoadingSpinner> Spinner;

  void Fields(engine::Fields& f) override;

  // Lets the first and the last card stand in the middle.
  void FitMargins(float cardWidth);
};

}  // namespace town::shop
