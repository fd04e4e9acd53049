#pragma once

#include "game/town/shop/cards/CardData.h"
#include "game/town/shop/cards/CardDetailUIView.h"

namespace core {
class UIFxEmitter;
}

namespace engine {
class CanvasGroup;
}

namespace ui::quor {
class UiButton;
}

namespace town {
class LoadingSpinner;
}

namespace town::shop {

// The sheet of a payment in points: the item's card over the question or the success, or the failure alone.
class GlintraPointsPaymentUIView final : public UiComponent {
 public:
  Ref<CardDetailUIView> Card;
  Ref<LoadingSpinner> Spinner;
  Ref<ui::quor::UiButton> PurchaseButton, RejectButton, PlaceButton, BackButton;

  void Fields(engine::Fields& f) override;

  void SetTexts(const CardData& card);
  // Each slides in from below, in the place of the one before.
  void ShowQuestionGroup();
  void ShowSuccessGroup();
  void ShowFailedGroup();
  void HideFailedGroup();
  void Celebrate();

 private:
  void Show(const Ref<RectTransform>& group);
  Ref<Tween> Slide(const Ref<RectTransform>& group, float from, float to);

  Ref<RectTransform> _questionGroup, _successGroup, _failedGroup;
  // What a failure takes away.
  std::vector<Ref<CanvasGroup>> _offer;
  Ref<Text> _priceButtonText, _purchaseText, _purchaseDescriptionText, _purchaseSuccessText;
  Ref<core::UIFxEmitter> _confetti;
  float _fadeTime = 0.5f;
  Ref<Tween> _slide;
};

// "You will spend 12 points", in the form that the number asks for.
std::string GetPurchaseDescription(double price);

}  // namespace town::shop
