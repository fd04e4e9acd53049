#pragma once

#include "engine/streams/Observable.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace ui::quor {
class UiButton;
}

namespace ui::town {
class SimpleShowHideAnimation;
}

namespace town::shop {
class CardDetailUIView;
}

namespace town::map {

class SellButtonAnimation;

// The card of something that the player has, with what can be done to it.
class MapItemUiView final : public UiComponent {
 public:
  Ref<shop::CardDetailUIView> Card;
  // Brings the question whether to sell.
  Ref<ui::town::SimpleShowHideAnimation> CardAnimation;
  Ref<map::SellButtonAnimation> SellButtonAnimation;
  Ref<SceneObject> SellDialogue;

  void Fields(engine::Fields& f) override;

  Observable<> GarbageClicked() const;
  Observable<> SellClicked() const;
  Observable<> MoveClicked() const;

  // People and animals aren't sold: they move away.
  void AskWhetherToSell(bool isSomebody);
  void SetSellEnabled(bool enabled);
  void SetMoveEnabled(bool enabled);
  // Otherwise a placeholder is in its place.
  void SetCardEnabled(bool enabled);
  // Dots cover the button that sells.
  void SetWaiting(bool isWaiting);
  // On the button that sells; hidden unless there is any.
  void SetRefund(int amount, Ref<Sprite> currency);

 private:
  Ref<ui::quor::UiButton> _sellButton, _moveButton, _garbageButton;
  Ref<SceneObject> _cardPlaceholder, _waiting;
  // On the button that asks.
  std::vector<Ref<SceneObject>> _binParts;
  Ref<SceneObject> _wave;
  Ref<Text> _questionText, _consequenceText, _sellText, _refundText;
  Ref<Image> _refundImage;
};

}  // namespace town::map
