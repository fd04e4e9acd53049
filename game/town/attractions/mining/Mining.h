#pragma once

#include "engine/data/Fields.h"
#include "game/data/loot/PossibleReward.h"

namespace town::attractions {

// How far a district is built counts in ten-thousandths here. Each quarter opens a tier of rewards.
inline constexpr int FullConstruction = 10000;
inline constexpr int ConstructionPerTier = FullConstruction / 4;

// From 0, where a district gives nothing, to 4.
constexpr int TierOf(int constructionLevel) { return std::clamp(constructionLevel / ConstructionPerTier, 0, 4); }

// Whether a district's reward waits, and when the next one will.
struct Mining {
  enum class Status : uint8_t { AVAILABLE, REWARD_COLLECTED };
  BOOST_DESCRIBE_NESTED_ENUM(Status, AVAILABLE, REWARD_COLLECTED)

  int64_t DistrictId = 0;
  int DistrictConstructionLevel = 0;
  Status MiningStatus = Status::AVAILABLE;
  int64_t ExpiredAt = 0;  // Unix seconds, by the server's clock

  void Fields(engine::Fields& f);
};

// What a district can give from a level of its construction on.
struct PossibleRewards {
  int DistrictConstructionLevel = 0;
  std::vector<data::PossibleReward> Rewards;

  void Fields(engine::Fields& f);
};

}  // namespace town::attractions
