#include "standins/backend/Route.h"
#include "standins/backend/missions/EverydayRewards.h"
#include "standins/backend/routes/Account.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/routes/Promocodes.h"

namespace standins::backend {

namespace {

// What the daily programme, which is none of the game's business, has for the player. Subscribers get more.
struct DailyProgramme {
  void Fields(engine::Fields& f) {
    f("HasNewMissions", HasNewMissions);
    f("LastGiftDay", LastGiftDay);
  }

  bool HasNewMissions = false;
  // There is one on each.
  int64_t LastGiftDay = 0;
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
      {"dailyEnabled", true},
      {"hasNewMissions", call.State<DailyProgramme>().HasNewMissions},
      {"hasReachedReward", IsOver(call, call.State<DailyProgramme>().LastGiftDay)},
      {"hasExpiringPromoCode", HasExpiringPromocode(call)},
  };
}

// The programme's pages give its gifts, and report that as partners do the use of their services.
CONTROL_ROUTE(Post, "players/{player}/services/GLINTRA_DAILY") {
  int pointsInGift = call.State<Account>().HasGlintra ? 20 : 5;
  int64_t& lastDay = call.State<DailyProgramme>().LastGiftDay;
  bool hasGift = IsOver(call, lastDay);
  if (hasGift) lastDay = DayOf(call);
  return Grant(call, {.Points = hasGift ? pointsInGift : 0});
}

}  // namespace standins::backend
