/*
 * Binds a minigame's status and level settings to their JSON keys. Rewards and config may be null,
 * which leaves their defaults: for the config, 0 moves and HARD.
 */
#include "game/data/minigames/MiniGameStatus.h"

namespace data {

void MiniGameLevelConfig::Fields(engine::Fields& f) {
  f("moves", Moves);
  f("difficulty", Difficulty, FieldOption::EnumByName);
  f("additionalCoins", AdditionalCoins);
}

void MiniGameStatus::Fields(engine::Fields& f) {
  f("metaBusinessId", MetaBusinessId);
  f("currentLevel", CurrentLevel);
  f("reward", Reward, FieldOption::NullIsMissing);
  f("compositeReward", CompositeReward, FieldOption::NullIsMissing);
  f("actionPointsValue", ActionPoints);
  f("status", Status, FieldOption::EnumByName);
  f("config", Config, FieldOption::NullIsMissing);
}

}  // namespace data
