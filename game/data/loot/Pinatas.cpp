/*
 * Maps the pinatas of the town, and what collecting from one yields, to JSON.
 */
#include "game/data/loot/Pinatas.h"

namespace data {

void PinataMetaClientPreferences::Fields(engine::Fields& f) {
  f("involvedActors", InvolvedActors);
  f("activatableActors", ActivatableActors);
}

void PinataAvalibility::Fields(engine::Fields& f) {
  f("id", Id);
  f("nextRewardAvailableAt", NextRewardAvailableAt, FieldOption::NullIsMissing);
  f("availableUsages", AvailableUsages);
  f("clientPreferences", ClientPreferences, FieldOption::NullIsMissing);
}

void AvailablePinatas::Fields(engine::Fields& f) { f("pinatas", Pinatas); }

void PinataCollectReward::Fields(engine::Fields& f) {
  f("lootBundle", LootBundle);
  // The key is the same as in PinataAvalibility, though the member here has a shorter name.
  f("nextRewardAvailableAt", NextRewardAt, FieldOption::NullIsMissing);
  f("availableUsages", AvailableUsages);
}

}  // namespace data
