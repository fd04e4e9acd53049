/*
 * Registers the shop's config as a record and hands its references to the engine's field visitor,
 * each under its member's name.
 */
#include "game/town/shop/ShopConfig.h"

#include "engine/scene/Register.h"
#include "game/town/shop/payments/GlintraPointsPaymentUIView.h"

namespace town::shop {

RECORD(ShopConfig)

void ShopConfig::Fields(engine::Fields& f) {
  f("CardsConfig", CardsConfig);
  f("DashboardConfig", DashboardConfig);
  f("CategoriesConfig", CategoriesConfig);
  f("DetailConfig", DetailConfig);
  f("GlintraPointsPaymentUIView", GlintraPointsPaymentUIView);
}

}  // namespace town::shop
