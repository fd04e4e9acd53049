#include "game/town/shop/detail/DetailViews.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/town/ui/widgets/LoadingSpinner.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"

namespace town::shop {

COMPONENT(DetailCardButtonView)
COMPONENT(CardCellView)
COMPONENT(DetailScrollUiView)

void DetailCardButtonView::Fields(engine::Fields& f) {
  f("Button", _button);
  f("Label", _label);
  f("Amount", _amount);
  f("Icon", _icon);
}

void DetailCardButtonView::OnAwake() {
  if (_button) AddTo(this, _button->Clicked().Subscribe([this] { TryInvoke(_buttonAction); }));
}

void DetailCardButtonView::SetLabel(std::string_view text) {
  if (_label) _label->SetText(text);
}

void DetailCardButtonView::SetAmount(double amount) {
  if (_amount) _amount->SetText(fmt::format("{}", amount));
}

void DetailCardButtonView::SetIcon(const Ref<Sprite>& icon) {
  if (!_icon) return;
  _icon->SetSprite(icon);
  _icon->Owner().SetActive(bool(icon));
}

void CardCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("CardUiView", CardUiView);
  f("Buttons", _buttons);
  f("LockedTypeHint", _lockedTypeHint);
  f("MinHeight", _minHeight);
  f("MaxHeight", _maxHeight);
}

void CardCellView::HideButtons() {
  for (auto& [kind, button] : _buttons) {
    button->Owner().SetActive(false);
    button->SetButtonAction({});
  }
  _lockedTypeHint->Owner().SetActive(false);
}

DetailCardButtonView& CardCellView::ShowButton(ButtonKind kind, std::function<void()> action) {
  auto& button = *_buttons.at(kind);
  button.Owner().SetActive(true);
  button.SetButtonAction(std::move(action));
  return button;
}

void CardCellView::SetLockedHintType(CardType type) {
  static const std::map<CardType, const char*> hints = {
      {CardType::Character, "{@ui_shop_unlock_action_type_char_hint}"},
      {CardType::District, "{@ui_shop_unlock_action_type_dist_hint}"},
      {CardType::Vehicle, "{@ui_shop_unlock_action_type_veh_hint}"},
      {CardType::LargeDecor, "{@ui_shop_unlock_action_type_decor_hint}"},
      {CardType::MediumDecor, "{@ui_shop_unlock_action_type_decor_hint}"},
      {CardType::SmallDecor, "{@ui_shop_unlock_action_type_decor_hint}"},
  };
  if (!hints.contains(type)) return;
  _lockedTypeHint->Owner().SetActive(true);
  _lockedTypeHint->SetText(Localize(hints.at(type)).ToString());
}

void CardCellView::SetCardBlend(float blend) {
  CardUiView->GetRect().SetSize(AxisY, std::lerp(_minHeight, _maxHeight, std::clamp(blend, 0.0f, 1.0f)));
}

void DetailScrollUiView::Fields(engine::Fields& f) {
  f("DetailScroller", DetailScroller);
  f("Snap", Snap);
  f("Spinner", Spinner);
}

void DetailScrollUiView::FitMargins(float cardWidth) {
  DetailScroller->Padding.Left = DetailScroller->Padding.Right =
      int((RectOf(*DetailScroller).Size().x - cardWidth) / 2);
}

}  // namespace town::shop
