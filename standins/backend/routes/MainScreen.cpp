/*
 * Gathers the opening state of the town into a single answer by handing the same call to the
 * describing functions of energy, wallet, levels, missions, partners and regions. Apart from one
 * badge that is constantly false, it decides nothing but the keys, so a wrong value is to be
 * sought in the function behind its key.
 */
#include "standins/backend/Route.h"
#include "standins/backend/missions/EverydayRewards.h"
#include "standins/backend/missions/Missions.h"
#include "standins/backend/routes/Energy.h"
#include "standins/backend/routes/Levels.h"
#include "standins/backend/routes/Partners.h"
#include "standins/backend/routes/Wallet.h"
#include "standins/backend/town/RegionMap.h"

namespace standins::backend {

// All that the town shows at first sight, in one answer.
ROUTE(Get, "v1/main-screen") {
  Json badges = {
      {"everydayRewardAvailability", DescribeEverydayAvailability(call)},
      {"levelUpAvailable", HasLevelReward(call)},
      {"missions", DescribeMissionBadges(call)},
      {"hasPartnerAvailableToUnlock", false},
      {"partnersWithAvailableRewards", DescribeRisenPartners(call)},
  };
  // The level goes out twice, at the top and within the user's info.
  return {
      {"actionPoints", DescribeEnergy(call)},
      {"resources", DescribeResources(call)},
      {"currentLevel", DescribeLevel(call)},
      {"userInfo",
       {{"currentLevel", DescribeLevel(call)},
        {"availableRegions", OpenRegionsOf(call)},
        {"closedRegionsInfo", DescribeClosedRegions(call)}}},
      {"notificationBadges", badges},
      {"partnerEvents", DescribePartnerEvents(call)},
  };
}

}  // namespace standins::backend
