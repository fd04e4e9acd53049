#include "game/town/shop/cards/CardPriceUiView.h"

#include "engine/text/Text.h"

namespace town::shop {

COMPONENT(CardPriceUiView)

void CardPriceUiView::SetAmount(double amount) {
  if (_text) _text->SetText(fmt::format("{}", amount));
}

}  // namespace town::shop
