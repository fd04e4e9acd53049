#pragma once

#include "engine/data/Fields.h"
#include "game/ui/zorvik/rewards/RewardType.h"

// The things that a reward brings one by one.
namespace api {

using ui::zorvik::RewardType;

// A booster of the match-three game.
struct Match3ItemData {
  // Of what the game has no booster for, it is `ActionPoints`.
  RewardType ItemType = RewardType::ActionPoints;

  // In any letter case.
  static Match3ItemData Named(std::string_view name);
};

// A chest of the merge-two game.
struct ExternalLootData {
  std::string ExternalId;

  void Fields(engine::Fields& f);
};

enum class PromoCodeService : uint8_t { Undefined, TRADORY, PANTRIX, CHOMVEL };
BOOST_DESCRIBE_ENUM(PromoCodeService, Undefined, TRADORY, PANTRIX, CHOMVEL)

struct PromoCodeRewardData {
  PromoCodeService Service = PromoCodeService::Undefined;

  void Fields(engine::Fields& f);
};

}  // namespace api
