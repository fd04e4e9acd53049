/*
 * Registers the carousel's config type and ties each of its fields to the name by which the engine
 * reaches it.
 */
#include "game/town/shop/detail/DetailConfig.h"

#include "engine/draw/Sprite.h"
#include "engine/scene/Register.h"

namespace town::shop {

RECORD(DetailConfig)

void DetailConfig::Fields(engine::Fields& f) {
  f("ScrollUiView", ScrollUiView);
  f("CardCellView", CardCellView);
  f("CurrencyIcons", CurrencyIcons);
  f("Partners", Partners);
  f("DefaultPartnerLook", DefaultPartnerLook);
}

}  // namespace town::shop
