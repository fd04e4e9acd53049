/*
 * Fills the labels of an offer: its price, and two kinds of goods whose blocks are there only when
 * the player gets some.
 */
#include "game/legacy/trader/screens/ExchangeOfferView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/legacy/trader/ExchangeOffer.h"
#include "game/ui/zorvik/screens/widgets/Numbers.h"

namespace legacy {

COMPONENT(ExchangeOfferView)

using ui::zorvik::SeparateDigits;

void ExchangeOfferView::Goods::Fields(engine::Fields& f) {
  f("Count", Count);
  f("Block", Block);
}

void ExchangeOfferView::Goods::Show(int amount) const {
  // An amount of 0 hides the block. Its text is set all the same, so no earlier count lingers.
  Block->SetActive(amount > 0);
  Count->SetText(SeparateDigits(int64_t(amount)));
}

void ExchangeOfferView::Fields(engine::Fields& f) {
  f("Price", _price);
  f("Points", _points);
  f("Coins", _coins);
}

void ExchangeOfferView::Show(const ExchangeOffer& offer) const {
  // An offer without a price in coins shows 0.
  _price->SetText(SeparateDigits(int64_t(offer.PriceInCoins().value_or(0))));
  _points.Show(offer.ExchangeReward.GlintraPoints);
  _coins.Show(offer.ExchangeReward.Resources);
}

}  // namespace legacy
