/*
 * Fills the payment sheet with its texts and moves it between the question, the success and the
 * failure. ShowQuestionGroup, ShowSuccessGroup and ShowFailedGroup go through Show, which leaves
 * one group active and slides it in. Slide keeps its tween in _slide, so a new move cancels the
 * one before. A failure that follows the question also lets the offer fade out while the failure
 * comes in.
 */
#include "game/town/shop/payments/GlintraPointsPaymentUIView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/legacy-ui/UIFxEmitter.h"
#include "game/core/localization/Localize.h"
#include "game/town/ui/widgets/LoadingSpinner.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::shop {

COMPONENT(GlintraPointsPaymentUIView)

namespace {

// A text of the item's own wins; an empty one gives way to the localized text of the key.
std::string OwnOrUsual(const std::string& own, const char* usual) {
  return own.empty() ? Localize(usual).ToString() : own;
}

}  // namespace

std::string GetPurchaseDescription(double price) {
  // Rounded to whole points, halves away from zero: 12.5 becomes 13. SetTexts rounds the price on
  // the button the same way, so the two agree.
  return Localize("{@ui_shop_glintra_points_confirm_desc}").With(std::lround(price));
}

void GlintraPointsPaymentUIView::Fields(engine::Fields& f) {
  f("Card", Card);
  f("Spinner", Spinner);
  f("PurchaseButton", PurchaseButton);
  f("RejectButton", RejectButton);
  f("PlaceButton", PlaceButton);
  f("BackButton", BackButton);
  f("QuestionGroup", _questionGroup);
  f("SuccessGroup", _successGroup);
  f("FailedGroup", _failedGroup);
  f("Offer", _offer);
  f("PriceButtonText", _priceButtonText);
  f("PurchaseText", _purchaseText);
  f("PurchaseDescriptionText", _purchaseDescriptionText);
  f("PurchaseSuccessText", _purchaseSuccessText);
  f("Confetti", _confetti);
  f("FadeTime", _fadeTime);
}

void GlintraPointsPaymentUIView::SetTexts(const CardData& card) {
  // An item without a short description leaves the card's description as it is.
  if (!card.ShortDescription.empty()) Card->SetDescription(card.ShortDescription);
  _priceButtonText->SetText(std::to_string(std::lround(card.Price)));
  _purchaseText->SetText(OwnOrUsual(card.PurchaseButtonTitle, "{@ui_shop_buy}"));
  _purchaseDescriptionText->SetText(GetPurchaseDescription(card.Price));
  _purchaseSuccessText->SetText(OwnOrUsual(card.PurchaseSuccessText, "{@ui_shop_payment_success}"));
}

void GlintraPointsPaymentUIView::ShowQuestionGroup() { Show(_questionGroup); }
void GlintraPointsPaymentUIView::ShowSuccessGroup() { Show(_successGroup); }

void GlintraPointsPaymentUIView::ShowFailedGroup() {
  // Read before Show, which switches the question group off and would make this false.
  bool wasAsking = _questionGroup->Owner().IsActive();
  Show(_failedGroup);
  if (!wasAsking) return;
  // Switched on again, as Show may just have hidden it, and faded in half the time of the slide:
  // 0.25 s where that takes 0.5 s.
  for (auto& part : _offer) {
    part->Owner().SetActive(true);
    FadeTo(part, 0, _fadeTime / 2)->OnComplete(part, [part = part.Get()] { part->Owner().SetActive(false); });
  }
}

// The group stays active below the sheet until the next Show.
void GlintraPointsPaymentUIView::HideFailedGroup() { Slide(_failedGroup, 1, 0)->SetEase(Ease::InCubic); }

void GlintraPointsPaymentUIView::Celebrate() {
  PunchScale(Card, {0.06f, 0.06f, 0}, _fadeTime, 4);
  _confetti->EmitFx();
}

void GlintraPointsPaymentUIView::Show(const Ref<RectTransform>& group) {
  for (auto& part : _offer) {
    // A fade that a failure began would otherwise go on lowering the alpha that is set here.
    KillTweens(part);
    part->Alpha = 1;
  }
  for (auto& other : {_questionGroup, _successGroup, _failedGroup}) other->Owner().SetActive(other == group);
  Card->Owner().SetActive(group != _failedGroup);
  Slide(group, 0, 1)->SetEase(Ease::OutCubic);
}

// From 0 below the sheet to 1 in its place.
Ref<Tween> GlintraPointsPaymentUIView::Slide(const Ref<RectTransform>& group, float from, float to) {
  // A group 400 high stands at -400 for presence 0, at -100 for 0.75 and at 0 for 1.
  auto place = [group](float presence) { group->SetAnchoredPosition(AxisY, (presence - 1) * group->Size().y); };
  place(from);
  Cancel(_slide);
  return _slide = Tween::FromTo(this, from, to, _fadeTime, place);
}

}  // namespace town::shop
