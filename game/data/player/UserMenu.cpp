/*
 * Binds the player's profile and the rewards of its levels to their JSON keys.
 */
#include "game/data/player/UserMenu.h"

namespace data {

void LevelProgress::Fields(engine::Fields& f) {
  f("level", Level);
  f("commonReward", CommonReward, FieldOption::NullIsMissing);
  f("bonusGlintraReward", BonusGlintraReward, FieldOption::NullIsMissing);
}

// "levelUpInfos" occurs twice, one inside the other: the outer is an object, this one its list.
void UserMenu::Levels::Fields(engine::Fields& f) { f("levelUpInfos", LevelUpInfos); }

void UserMenu::Fields(engine::Fields& f) {
  f("hasGlintra", HasGlintra);
  f("publicName", PublicName);
  f("email", Email);
  f("levelUpInfos", LevelUpInfos, FieldOption::NullIsMissing);
}

}  // namespace data
