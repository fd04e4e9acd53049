#pragma once

#include "game/town/partners/PartnersConfig.h"
#include "game/town/shop/detail/DetailViews.h"

namespace town::shop {

// How the carousel looks.
struct DetailConfig final : Object {
  Ref<DetailScrollUiView> ScrollUiView;
  Ref<shop::CardCellView> CardCellView;
  std::map<ShopCurrency, Ref<Sprite>> CurrencyIcons;
  Ref<PartnersConfig> Partners;
  // Of a locked card that no partner opens.
  PartnerLook DefaultPartnerLook;

  void Fields(engine::Fields& f);
};

}  // namespace town::shop
