#pragma once

#include "game/data/loot/LootExplanation.h"

namespace data {

enum class LootStatus : uint8_t { NONE, AVAILABLE, CLAIMED, BLOCKED };
BOOST_DESCRIBE_ENUM(LootStatus, NONE, AVAILABLE, CLAIMED, BLOCKED)

// A reward, and whether the player can claim it.
struct RewardWidthStatus {
  LootExplanation Reward;
  LootStatus Status = LootStatus::NONE;

  void Fields(engine::Fields& f);
};

// What something brings to everyone, and what it adds for subscribers.
struct CompositeReward {
  RewardWidthStatus CommonReward;
  RewardWidthStatus BonusGlintraReward;

  void Fields(engine::Fields& f);
};

}  // namespace data
