/*
 * Shows one item at a time on a card that is meant to be refilled: Clear empties it, SetPool
 * supplies the source of badge copies, and the setters fill it again. Pictures may arrive late, so
 * a counter tells whether a loaded one is still wanted. The button is hooked up once and looks up
 * the current event and listeners at each tap.
 */
#include "game/town/shop/cards/CardUiView.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Material.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/core/ext/ButtonExtensions.h"

namespace town::shop {

COMPONENT(CardUiView)

void CardUiView::Fields(engine::Fields& f) {
  f("CardSize", CardSize);
  f("Image", _image);
  f("Button", _button);
  f("Header", _header);
  f("Description", _description);
  f("StatusMountPoint", _statusMountPoint);
  f("CardImageType", _cardImageType);
  f("PartnerMountPoint", _partnerMountPoint);
  f("GradientImage", _gradientImage);
  f("FadeGradientImage", _fadeGradientImage);
}

void CardUiView::Clear() {
  SetImage(nullptr);
  SetHeader("");
  _clicked = nullptr;
  SetStatus(nullptr);
  SetImageType(nullptr, true);
  SetPartner(nullptr);
  SetGradient(nullptr, true);
}

void CardUiView::SetImage(Ref<Sprite> sprite, bool fadesIn) {
  // Makes every pending SetImageAsync stale.
  ++_setImageCounter;
  ShowImage(std::move(sprite), fadesIn);
}

Task<> CardUiView::SetImageAsync(Task<Ref<Sprite>> sprite) {
  // If this request is number 4 and another picture is set while it waits, the counter is 5 and
  // the loaded sprite is dropped.
  int request = ++_setImageCounter;
  auto loaded = co_await sprite;
  if (loaded && request == _setImageCounter && !IsDestroyed()) ShowImage(loaded, true);
}

void CardUiView::ShowImage(Ref<Sprite> sprite, bool fadesIn) {
  constexpr float FadeTime = 0.25f;
  // A fade still running from the previous picture would go on changing the new one's alpha.
  Cancel(_fadeTween);
  _image->SetSprite(sprite);
  // Without a sprite the image stays transparent; with a fade it starts from there.
  _image->SetColor({1, 1, 1, sprite && !fadesIn ? 1.0f : 0.0f});
  if (sprite && fadesIn) _fadeTween = FadeTo(_image, 1, FadeTime)->SetEase(Ease::InOutQuad);
}

void CardUiView::SetHeader(std::string_view text) {
  if (_header) _header->SetText(text);
}

void CardUiView::SetDescription(std::string_view text) {
  if (_description) _description->SetText(text);
}

void CardUiView::SetClick(const ShopCardClickEvent& click, Ref<Command<ShopCardClickEvent>> clicked) {
  _click = click;
  _clicked = std::move(clicked);
  // The handler is set on the first call only. Later calls just replace the two fields that it
  // reads.
  if (std::exchange(_hearsButton, true)) return;
  // The handler holds its own reference to the command and passes a copy of the event, because a
  // refill during the call overwrites both fields.
  ButtonExtensions::SetHandler(_button, [this] {
    // Whoever is told may fill this card anew.
    if (auto listeners = _clicked) listeners->Execute(ShopCardClickEvent(_click));
  });
}

void CardUiView::SetImageType(Ref<Sprite> sprite, bool isBlack) {
  if (!_cardImageType) return;
  float light = isBlack ? 0 : 1;
  _cardImageType->SetEnabled(bool(sprite));
  _cardImageType->SetSprite(std::move(sprite));
  // Only the tint changes; the alpha stays as it was.
  _cardImageType->SetColor({light, light, light, _cardImageType->Alpha()});
}

Ref<RectTransform> CardUiView::SetStatus(const Ref<RectTransform>& badge) {
  Replace(_status, badge, _statusMountPoint);
  return _status;
}

Ref<RectTransform> CardUiView::SetPartner(const Ref<RectTransform>& sticker) {
  Replace(_partner, sticker, _partnerMountPoint);
  if (_partner) _partner->MoveToFirstSibling();
  return _partner;
}

void CardUiView::Replace(Ref<RectTransform>& shown, const Ref<RectTransform>& original,
                         const Ref<RectTransform>& mountPoint) {
  // With nothing shown the pool isn't touched, so a new card can be cleared before it has one.
  if (shown) _pool->Release(std::exchange(shown, nullptr));
  if (!original || !mountPoint) return;
  shown = _pool->Get(original);
  shown->SetParent(mountPoint.Get(), Transform::Keep::LocalPlace);
}

void CardUiView::SetGradient(Ref<Material> material, bool hasFade) {
  if (!_gradientImage) return;
  // Remembered before the first replacement; otherwise a later null would bring back the previous
  // item's material.
  if (!_defaultGradientMaterial) _defaultGradientMaterial = _gradientImage->GetMaterial();
  if (!material) material = _defaultGradientMaterial;
  _gradientImage->SetMaterial(material);
  if (!_fadeGradientImage) return;
  _fadeGradientImage->Owner().SetActive(hasFade);
  _fadeGradientImage->SetMaterial(material);
}

void CardUiView::SetFadeColor(Color color) {
  if (_fadeGradientImage) _fadeGradientImage->SetColor(color);
}

}  // namespace town::shop
