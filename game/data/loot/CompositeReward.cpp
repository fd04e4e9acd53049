/*
 * Binds each reward and its claim status to JSON keys; the status goes by its enumerator's name,
 * such as "CLAIMED", not by number.
 */
#include "game/data/loot/CompositeReward.h"

namespace data {

void RewardWidthStatus::Fields(engine::Fields& f) {
  f("reward", Reward, FieldOption::NullIsMissing);
  f("status", Status, FieldOption::EnumByName | FieldOption::NullIsMissing);
}

void CompositeReward::Fields(engine::Fields& f) {
  f("commonReward", CommonReward, FieldOption::NullIsMissing);
  f("bonusGlintraReward", BonusGlintraReward, FieldOption::NullIsMissing);
}

}  // namespace data
