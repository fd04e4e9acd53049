/*
 * Shows and hides the ready-made parts of a carousel cell and sizes the card and the list's
 * margins. Nothing here decides what to show: callers first hide everything and then turn on
 * single parts. Clicks run the other way, from a button through its cell to the handler set there.
 */
#include "game/town/shop/detail/DetailViews.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/shop/cards/ShoppingExtensions.h"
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

// Gives an empty Observable if there is no button, as OnAwake subscribes to each kind without
// checking.
Observable<> DetailCardButtonView::Clicked() const { return _button ? _button->Clicked() : Observable<>(); }

void DetailCardButtonView::SetLabel(std::string_view text) {
  if (_label) _label->SetText(text);
}

void DetailCardButtonView::SetAmount(double amount) {
  if (_amount) _amount->SetText(ShoppingExtensions::FormatPrice(amount));
}

// A null icon hides the image, so that a picture from an earlier card doesn't stay.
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
  f("PriceTag", _priceTag);
  f("MinHeight", _minHeight);
  f("MaxHeight", _maxHeight);
}

void CardCellView::OnAwake() {
  for (auto& [kind, button] : _buttons) {
    // ButtonHandler is read at the time of the click. It is assigned after this and replaced
    // whenever the cell gets another card, while the subscription is made once.
    AddTo(this, button->Clicked().Subscribe([this, kind] { TryInvoke(ButtonHandler, kind); }));
  }
}

void CardCellView::HideButtons() {
  for (auto& [kind, button] : _buttons) button->Owner().SetActive(false);
  _lockedTypeHint->Owner().SetActive(false);
  _priceTag->SetActive(false);
}

// Doesn't hide the other kinds, so HideButtons has to come first. at() throws if the cell has no
// button of this kind.
DetailCardButtonView& CardCellView::ShowButton(ButtonKind kind) {
  auto& button = *_buttons.at(kind);
  button.Owner().SetActive(true);
  return button;
}

void CardCellView::ShowLockedHint(std::string_view text) {
  _lockedTypeHint->Owner().SetActive(true);
  _lockedTypeHint->SetText(text);
}

void CardCellView::ShowPriceTag() { _priceTag->SetActive(true); }

void CardCellView::SetCardBlend(float blend) {
  // With heights of 400 and 600, a blend of 0.5 gives 500. Values outside 0 to 1 are clamped, so
  // the card never leaves that range.
  CardUiView->GetRect().SetSize(AxisY, std::lerp(_minHeight, _maxHeight, std::clamp(blend, 0.0f, 1.0f)));
}

void DetailScrollUiView::Fields(engine::Fields& f) {
  f("DetailScroller", DetailScroller);
  f("Snap", Snap);
  f("Spinner", Spinner);
}

void DetailScrollUiView::FitMargins(float cardWidth) {
  // A list 1000 wide with cards of 600 gets 200 on either side. It depends on the present width,
  // so it is needed again after each change of size.
  DetailScroller->Padding.Left = DetailScroller->Padding.Right =
      int((RectOf(*DetailScroller).Size().x - cardWidth) / 2);
}

}  // namespace town::shop
