/*
 * Writes the formatted price into the badge, and does nothing if the badge has no text.
 */
#include "game/town/shop/cards/CardPriceUiView.h"

#include "engine/text/Text.h"
#include "game/town/shop/cards/ShoppingExtensions.h"

namespace town::shop {

COMPONENT(CardPriceUiView)

void CardPriceUiView::SetAmount(double amount) {
  if (_text) _text->SetText(ShoppingExtensions::FormatPrice(amount));
}

}  // namespace town::shop
