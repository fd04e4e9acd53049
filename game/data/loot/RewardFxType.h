/*
 * Names the effects that kinds of reward turn into, and the ordered map that counts by effect.
 * ToRewardFxType makes the choice; the numbers differ from those of RewardType (Coins are 1 here
 * and 2 there), so a cast can't replace it.
 */
#pragma once

#include "engine/base/Enum.h"

namespace data {

// What flies over the screen when a reward arrives. Several kinds of reward may share one.
enum class RewardFxType : uint8_t {
  // The effect of RewardType::None.
  Unknown,
  Coins,
  Collectable,
  // The effect of ActionPoints.
  Energy,
  Experience,
  Match3_Brush,
  Match3_Eraser,
  Match3_Hook,
  Merge2_Energy_1,
  // The Time effects belong to the booster chests, "ChestBoosters1" to "ChestBoosters3".
  Merge2_Time_1,
  Merge2_Time_2,
  Merge2_Time_3,
  GlintraPoints,
  // Shared by the promo codes of all four services.
  Promocode,
  Birds,
  Fish,
  Merge2_All_1,
  Merge2_All_2,
  Merge2_All_3,
  Merge2_All_4,
  Merge2_Content_1,
  Merge2_Content_2,
  Merge2_Content_3,
  Merge2_Munchet_1,
  Merge2_Munchet_2,
  Merge2_Munchet_3,
  Merge2_Purchase_1,
  Merge2_Purchase_2,
  Merge2_Purchase_3,
  Merge2_Travel_1,
  Merge2_Travel_2,
  Merge2_Travel_3,
  Merge2_Park_1,
  Merge2_Park_2,
  Merge2_Park_3,
  DailyStar
};
// Names come from this list, so a new enumerator must be added here as well.
BOOST_DESCRIBE_ENUM(RewardFxType, Unknown, Coins, Collectable, Energy, Experience, Match3_Brush, Match3_Eraser,
                    Match3_Hook, Merge2_Energy_1, Merge2_Time_1, Merge2_Time_2, Merge2_Time_3, GlintraPoints, Promocode,
                    Birds, Fish, Merge2_All_1, Merge2_All_2, Merge2_All_3, Merge2_All_4, Merge2_Content_1,
                    Merge2_Content_2, Merge2_Content_3, Merge2_Munchet_1, Merge2_Munchet_2, Merge2_Munchet_3,
                    Merge2_Purchase_1, Merge2_Purchase_2, Merge2_Purchase_3, Merge2_Travel_1, Merge2_Travel_2,
                    Merge2_Travel_3, Merge2_Park_1, Merge2_Park_2, Merge2_Park_3, DailyStar)

using RewardFxMap = tsl::ordered_map<RewardFxType, int>;

}  // namespace data
