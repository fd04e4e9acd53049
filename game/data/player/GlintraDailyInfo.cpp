/*
 * Binds the daily programme's flags to their JSON keys; those that an answer omits stay false.
 */
#include "game/data/player/GlintraDailyInfo.h"

namespace data {

void GlintraDailyInfo::Fields(engine::Fields& f) {
  f("userId", UserId);
  f("dailyEnabled", DailyEnabled);
  f("hasNewMissions", HasNewMissions);
  f("hasReachedReward", HasReachedReward);
  f("hasExpiringPromoCode", HasExpiringPromoCode);
}

}  // namespace data
