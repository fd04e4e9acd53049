/*
 * Names the keys by which a day's reward and the week around it pass their fields to the engine.
 */
#include "game/town/missions/daily/UserEverydayRewards.h"

namespace town::missions {

void UserEverydayReward::Fields(engine::Fields& f) {
  f("day", Day);
  f("lootBundle", LootBundle);
}

void UserEverydayRewards::Fields(engine::Fields& f) {
  f("rewardAvailability", Availability);
  f("week", Week);
  f("claimedThisWeek", ClaimedThisWeek);
  f("rewards", Rewards);
}

}  // namespace town::missions
