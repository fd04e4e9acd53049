#pragma once

#include "engine/data/Fields.h"

namespace data {

// What the daily programme has for the player. As it is made, it says that there is none.
struct GlintraDailyInfo {
  int64_t UserId = 0;
  bool DailyEnabled = false;
  bool HasNewMissions = false;
  bool HasReachedReward = false;
  bool HasExpiringPromoCode = false;

  void Fields(engine::Fields& f);
  bool operator==(const GlintraDailyInfo&) const = default;
};

}  // namespace data
