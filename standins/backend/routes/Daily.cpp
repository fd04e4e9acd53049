#include "standins/backend/Route.h"
#include "standins/backend/routes/Account.h"
#include "standins/backend/routes/Promocodes.h"

namespace standins::backend {

namespace {

// What the subscription's daily programme, which is none of the game's business, has for the player.
struct DailyProgramme {
  void Fields(engine::Fields& f) {
    f("HasNewMissions", HasNewMissions);
    f("HasReachedReward", HasReachedReward);
  }

  bool HasNewMissions = false;
  bool HasReachedReward = false;
};

// The same for its festival.
struct Festival {
  void Fields(engine::Fields& f) { f("Tickets", Tickets); }

  int Tickets = 0;
};

}  // namespace

STATE(DailyProgramme)
STATE(Festival)

ROUTE(Get, "glintraometer/v2/festival2025") {
  constexpr int CostOfSpin = 11;
  int tickets = call.State<Festival>().Tickets;
  return {{"ticketsCount", tickets},
          {"costOfSpin", CostOfSpin},
          {"rewardTargetNuts", 0},
          {"availableSpinsCount", tickets / CostOfSpin}};
}

ROUTE(Get, "glintraometer/v2/user/status") {
  return {
      {"userId", call.UserId()},
      {"dailyEnabled", call.State<Account>().HasGlintra},
      {"hasNewMissions", call.State<DailyProgramme>().HasNewMissions},
      {"hasReachedReward", call.State<DailyProgramme>().HasReachedReward},
      {"hasExpiringPromoCode", HasExpiringPromocode(call)},
  };
}

}  // namespace standins::backend
