#pragma once

#include "game/town/shop/detail/DetailViews.h"

namespace town::shop {

// How the carousel looks.
struct DetailConfig final : Object {
  // Of a card that is locked until the partner's service is used.
  struct PartnerLook {
    Ref<Sprite> Icon;
    Color UnlockFrameColor;

    void Fields(engine::Fields& f);
  };

  Ref<DetailScrollUiView> ScrollUiView;
  Ref<shop::CardCellView> CardCellView;
  std::map<ShopCurrency, Ref<Sprite>> CurrencyIcons;
  std::map<CardPartner, PartnerLook> PartnerLooks;
  PartnerLook DefaultPartnerLook;

  void Fields(engine::Fields& f);
};

}  // namespace town::shop
