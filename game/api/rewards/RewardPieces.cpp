/*
 * Reads the single pieces of a reward and finds boosters by name.
 */
#include "game/api/rewards/RewardPieces.h"

#include "engine/base/Text.h"

namespace api {

Match3ItemData Match3ItemData::Named(std::string_view name) {
  for (auto booster : {RewardType::Hook, RewardType::Brush, RewardType::Eraser}) {
    if (EqualsIgnoringCase(name, NameOf(booster))) return {booster};
  }
  // "HAMMER" ends up here and becomes the default, `ActionPoints`.
  return {};
}

void ExternalLootData::Fields(engine::Fields& f) { f("externalId", ExternalId); }

void PromoCodeRewardData::Fields(engine::Fields& f) { f("service", Service, FieldOption::EnumByName); }

}  // namespace api
