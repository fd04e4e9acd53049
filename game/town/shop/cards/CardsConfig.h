#pragma once

#include "game/town/map/editing/ByTag.h"
#include "game/town/partners/PartnerSignView.h"
#include "game/town/partners/PartnersConfig.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/shop/cards/CardData.h"

namespace engine {
class RectTransform;
}

namespace town::shop {

class CardPriceUiView;

// What all cards are made up with.
struct CardsConfig final : Object {
  Ref<Sprite> LoadingSprite;
  Ref<RectTransform> PlacedCardStatusTemplate, OpenedCardStatusTemplate, LockedCardStatusTemplate;
  std::map<ShopCurrency, Ref<CardPriceUiView>> PriceStatusTemplates;
  std::map<CardType, Ref<Sprite>> ShopCardTypes;
  Ref<PartnerSignView> StickerTemplate;

  // The ground of a card, in the order in which it is looked for.
  Ref<Material> LootPackGradientMaterial;
  std::vector<map::MaterialByTag> MaterialsByMetaTag;
  std::map<ShopCategory, Ref<Material>> CategoryGradientMaterials;
  Ref<PartnersConfig> Partners;
  // Below a white name, these stand in for those by tag and those of partners.
  std::vector<map::MaterialByTag> DeepMaterialsByMetaTag;
  Ref<Material> DeepGradientMaterial;

  Color DefaultHeaderFadeColor, DefaultHeaderShadowColor;
  std::map<std::string, Color> FadeColorsByMetaTag, ShadowColorsByMetaTag;

  void Fields(engine::Fields& f);
};

}  // namespace town::shop
