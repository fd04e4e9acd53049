/*
 * Lists the shared look of cards, from sprites and status templates to materials and colours by
 * tag, to the engine's field visitor, under keys spelled like the members. A member added to the
 * struct stays unknown to the visitor until it gets a line here.
 */
#include "game/town/shop/cards/CardsConfig.h"

namespace town::shop {

RECORD(CardsConfig)

void CardsConfig::Fields(engine::Fields& f) {
  f("LoadingSprite", LoadingSprite);
  f("PlacedCardStatusTemplate", PlacedCardStatusTemplate);
  f("OpenedCardStatusTemplate", OpenedCardStatusTemplate);
  f("LockedCardStatusTemplate", LockedCardStatusTemplate);
  f("PriceStatusTemplates", PriceStatusTemplates);
  f("ShopCardTypes", ShopCardTypes);
  f("StickerTemplate", StickerTemplate);
  f("LootPackGradientMaterial", LootPackGradientMaterial);
  f("MaterialsByMetaTag", MaterialsByMetaTag);
  f("CategoryGradientMaterials", CategoryGradientMaterials);
  f("Partners", Partners);
  f("DeepMaterialsByMetaTag", DeepMaterialsByMetaTag);
  f("DeepGradientMaterial", DeepGradientMaterial);
  f("DefaultHeaderFadeColor", DefaultHeaderFadeColor);
  f("DefaultHeaderShadowColor", DefaultHeaderShadowColor);
  f("FadeColorsByMetaTag", FadeColorsByMetaTag);
  f("ShadowColorsByMetaTag", ShadowColorsByMetaTag);
}

}  // namespace town::shop
