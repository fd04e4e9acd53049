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

}  // namespace

STATE(DailyProgramme)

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
