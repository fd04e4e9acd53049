#pragma once

#include "game/data/loot/CompositeReward.h"
#include "game/data/loot/LootBundle.h"

namespace data {

enum class MiniGameLockStatus : uint8_t { LOCKED, UNLOCKED };
BOOST_DESCRIBE_ENUM(MiniGameLockStatus, LOCKED, UNLOCKED)

enum class DifficultyType : uint8_t { HARD, DEFAULT };
BOOST_DESCRIBE_ENUM(DifficultyType, HARD, DEFAULT)

// What the backend says about a level.
struct MiniGameLevelConfig {
  int Moves = 0;
  DifficultyType Difficulty = DifficultyType::HARD;
  int AdditionalCoins = 0;  // for a hard level

  void Fields(engine::Fields& f);
};

// Where the player stands in one minigame, and what its next level costs and brings.
struct MiniGameStatus {
  std::string MetaBusinessId;  // the game's id
  int CurrentLevel = 0;
  LootBundle Reward;
  data::CompositeReward CompositeReward;
  int ActionPoints = 0;
  MiniGameLockStatus Status = MiniGameLockStatus::LOCKED;
  MiniGameLevelConfig Config;

  void Fields(engine::Fields& f);

  // As it is when an answer has none.
  bool IsEmpty() const { return MetaBusinessId.empty(); }
};

}  // namespace data
