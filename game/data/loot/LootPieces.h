#pragma once

#include "game/data/loot/GameCurrency.h"

namespace data {

struct GlintraPoints {
  int Amount = 0;
  std::string CampaignId;
  std::string Country;

  void Fields(engine::Fields& f);
};

struct ActionPointsLoot {
  int Points = 0;

  void Fields(engine::Fields& f);
};

// Something that is owned outside the town, such as a chest of the merge-two game.
struct ExternalLoot {
  std::string ExternalId;

  void Fields(engine::Fields& f);
};

enum class PromocodeOwnerService : uint8_t { NONE, TRADORY, PANTRIX, CHOMVEL, OPTION };
BOOST_DESCRIBE_ENUM(PromocodeOwnerService, NONE, TRADORY, PANTRIX, CHOMVEL, OPTION)

struct PromocodeLoot {
  PromocodeOwnerService Service = PromocodeOwnerService::NONE;

  void Fields(engine::Fields& f);
};

// The boosters of the match-three game.
enum class Match3ItemType : uint8_t { ERASER, BRUSH, HOOK };
BOOST_DESCRIBE_ENUM(Match3ItemType, ERASER, BRUSH, HOOK)

struct Match3Item {
  Match3ItemType Type = Match3ItemType::ERASER;
  int Id = 0;

  void Fields(engine::Fields& f);
};

}  // namespace data
