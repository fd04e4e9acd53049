/*
 * Names the kinds of reward and the ordered map that counts them. The order of the members matters
 * twice: it fixes their numbers, and LootExplanation::ToDictionary lists its kinds by it. The
 * tables in RewardsExtensions.cpp tie the kinds to loot and to effects.
 */
#pragma once

#include "engine/base/Enum.h"

namespace data {

// All that a player can be given. Deep links and analytics know the members by name and by number.
enum class RewardType : uint8_t {
  // Loot is never counted under it, but it has an effect, Unknown.
  None,
  ActionPoints,
  // Also the kind in a default RewardAmount, where the count is 0.
  Coins,
  GlintraPoints,
  Experience,
  Hook,
  Brush,
  Eraser,
  Merge2_Chest_Booster_1,
  Merge2_Chest_Booster_2,
  Merge2_Chest_Booster_3,
  Merge2_Chest_Energy_1,
  Merge2_Chest_Park_1,
  Merge2_Chest_Park_2,
  Merge2_Chest_Park_3,
  Promo_Code_Tradory,
  Promo_Code_Pantrix,
  Promo_Code_Chomvel,
  // Has no effect: ToRewardFxType throws for it.
  ActionPointsBoost,
  Fish,
  Birds,
  Merge2_Chest_All_1,
  Merge2_Chest_All_2,
  Merge2_Chest_All_3,
  Merge2_Chest_All_4,
  Merge2_Chest_Content_1,
  Merge2_Chest_Content_2,
  Merge2_Chest_Content_3,
  Merge2_Chest_Munchet_1,
  Merge2_Chest_Munchet_2,
  Merge2_Chest_Munchet_3,
  Merge2_Chest_Purchase_1,
  Merge2_Chest_Purchase_2,
  Merge2_Chest_Purchase_3,
  Merge2_Chest_Travel_1,
  Merge2_Chest_Travel_2,
  Merge2_Chest_Travel_3,
  // Number 37, apart from the other promo codes at 15 to 17. A member put in among those would
  // shift all the numbers after it.
  Promo_Code_Option,
  DailyStar
};
// NameOf and the walk over the members see what is listed here, so keep it in step with the
// enumeration.
BOOST_DESCRIBE_ENUM(RewardType, None, ActionPoints, Coins, GlintraPoints, Experience, Hook, Brush, Eraser,
                    Merge2_Chest_Booster_1, Merge2_Chest_Booster_2, Merge2_Chest_Booster_3, Merge2_Chest_Energy_1,
                    Merge2_Chest_Park_1, Merge2_Chest_Park_2, Merge2_Chest_Park_3, Promo_Code_Tradory,
                    Promo_Code_Pantrix, Promo_Code_Chomvel, ActionPointsBoost, Fish, Birds, Merge2_Chest_All_1,
                    Merge2_Chest_All_2, Merge2_Chest_All_3, Merge2_Chest_All_4, Merge2_Chest_Content_1,
                    Merge2_Chest_Content_2, Merge2_Chest_Content_3, Merge2_Chest_Munchet_1, Merge2_Chest_Munchet_2,
                    Merge2_Chest_Munchet_3, Merge2_Chest_Purchase_1, Merge2_Chest_Purchase_2, Merge2_Chest_Purchase_3,
                    Merge2_Chest_Travel_1, Merge2_Chest_Travel_2, Merge2_Chest_Travel_3, Promo_Code_Option, DailyStar)

// How many of each kind, in the order in which they are shown.
using RewardMap = tsl::ordered_map<RewardType, int>;

}  // namespace data
