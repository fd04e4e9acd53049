/*
 * Maps a possible reward to JSON and turns it into a LootBundle.
 */
#include "game/data/loot/PossibleReward.h"

namespace data {

void PossibleReward::Fields(engine::Fields& f) {
  f("experience", Experience);
  f("glintraPointsAmountId", GlintraPointsAmountId);
  f("actionPoints", ActionPoints);
  f("match3Items", Match3Items, FieldOption::EnumByName);
  f("externalLoot", ExternalLoot);
  f("promocodes", Promocodes);
  f("collectibles", Collectibles);
  f("currencies", Currencies);
  f("shopItemIds", ShopItemIds);
  f("stars", Stars);
}

LootBundle PossibleReward::ToLootBundle() const {
  // Each promo code becomes an entry with the service NONE: two codes make a list of two, but
  // ToRewardTypesDictionary counts neither.
  LootBundle bundle{
      .Experience = Experience,
      .Currencies = Currencies,
      .ActionPoints = {ActionPoints},
      .Match3Items = Match3Items,
      .Promocodes = std::vector<PromocodeLoot>(Promocodes.size()),
      .ShopItemIds = ShopItemIds,
      .DailyStars = Stars.value_or(0),
  };
  // The braces build the element without naming its type, which the member ExternalLoot hides
  // here.
  for (auto& id : ExternalLoot) bundle.ExternalLootPieces.push_back({id});
  return bundle;
}

}  // namespace data
