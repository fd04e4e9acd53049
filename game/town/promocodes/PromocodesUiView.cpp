/*
 * Fills and animates the card of a single promo code, and binds the scene's stored references to
 * the members of the card and of the view around it. The view has no behaviour of its own here;
 * its members are public for the code that fills it.
 */
#include "game/town/promocodes/PromocodesUiView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::promocodes {

COMPONENT(PromocodesCellView)
COMPONENT(PromocodesUiView)

void PromocodesCellView::Fields(engine::Fields& f) {
  f("CopyButton", CopyButton);
  f("ServiceButton", ServiceButton);
  f("Background", _background);
  f("ServiceColors", _serviceColors);
  f("ExpiredColor", _expiredColor);
  f("HeaderText", _headerText);
  f("ExpiringDateText", _expiringDateText);
  f("PromoCodeText", _promoCodeText);
  f("Stub", _stub);
  f("Copied", _copied);
}

void PromocodesCellView::OnDisable() {
  // The button is given back only when the animation completes, so one cut short by hiding the
  // card must be brought to its end.
  if (_copyAnimation) _copyAnimation->Complete();
}

void PromocodesCellView::SetPromocode(const PromocodesCellViewData& promocode) {
  // For an active code `at` throws if the service has no colour, so ask `CanShow` first. An
  // expired one never looks its service up.
  _background->SetColor(promocode.IsExpired ? _expiredColor : _serviceColors.at(promocode.Service));
  _headerText->SetText(promocode.Header);
  _expiringDateText->SetText(promocode.ExpirationTime);
  _promoCodeText->SetText(promocode.Code);
  _stub->SetActive(!promocode.IsExpired);
}

void PromocodesCellView::PlayCopyAnimation() {
  constexpr float FadeTime = 0.25f, AnimationDelay = 1.25f;
  CopyButton->SetInteractable(false);
  // The note fades in until 0.25 s, stays, fades out from 1.25 s, and at 1.5 s the button takes
  // taps again.
  _copyAnimation = New<Sequence>()
                       ->Append(FadeTo(_copied, 1, FadeTime)->SetEase(Ease::OutQuad))
                       ->Insert(AnimationDelay, FadeTo(_copied, 0, FadeTime)->SetEase(Ease::InQuad))
                       ->OnComplete(this, [this] { CopyButton->SetInteractable(true); });
}

void PromocodesUiView::Fields(engine::Fields& f) {
  f("CellTemplate", CellTemplate);
  f("CellsRoot", CellsRoot);
  f("AnyPromocodesHeader", AnyPromocodesHeader);
  f("AllExpiredHeader", AllExpiredHeader);
  f("NoPromocodesHeader", NoPromocodesHeader);
  f("Spinner", Spinner);
}

}  // namespace town::promocodes
