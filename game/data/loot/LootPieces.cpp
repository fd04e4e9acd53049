/*
 * Maps the small parts that loots are made of to JSON; each is an object of its own, so a promo
 * code reads {"service": "OPTION"}.
 */
#include "game/data/loot/LootPieces.h"

namespace data {

void GlintraPoints::Fields(engine::Fields& f) {
  f("amount", Amount);
  f("campaignId", CampaignId);
  f("country", Country);
}

void ActionPointsLoot::Fields(engine::Fields& f) { f("points", Points); }

void ExternalLoot::Fields(engine::Fields& f) { f("externalId", ExternalId); }

void PromocodeLoot::Fields(engine::Fields& f) { f("service", Service, FieldOption::EnumByName); }

void Match3Item::Fields(engine::Fields& f) {
  f("type", Type, FieldOption::EnumByName);
  f("id", Id);
}

}  // namespace data
