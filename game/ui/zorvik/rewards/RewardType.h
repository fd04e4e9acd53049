#pragma once

#include "engine/base/Enum.h"

namespace ui::zorvik {

// What the older menus, the arcade games and their backend can give. Not to be taken for the town's `data::RewardType`.
// Files, pools of views and analytics know the members by name, and capsules come in this order.
enum class RewardType : int32_t {
  ActionPoints,
  ActionPointsBoost,
  Resources,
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
  Promo_Code_Chomvel
};
BOOST_DESCRIBE_ENUM(RewardType, ActionPoints, ActionPointsBoost, Resources, GlintraPoints, Experience, Hook, Brush,
                    Eraser, Merge2_Chest_Booster_1, Merge2_Chest_Booster_2, Merge2_Chest_Booster_3,
                    Merge2_Chest_Energy_1, Merge2_Chest_Park_1, Merge2_Chest_Park_2, Merge2_Chest_Park_3,
                    Promo_Code_Tradory, Promo_Code_Pantrix, Promo_Code_Chomvel)

}  // namespace ui::zorvik
