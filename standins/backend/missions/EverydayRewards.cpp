/*
 * Hands out one reward a day in weeks of seven, and keeps just two numbers for it: how many were
 * claimed in all, and the day of the last claim. The week and the place in it follow from the
 * count, so missed days change nothing. The helpers for days are also used by the missions and
 * daily quests.
 */
#include "standins/backend/missions/EverydayRewards.h"

#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Loot.h"

namespace standins::backend {

namespace {

struct EverydayRules {
  void Fields(engine::Fields& f) { f("Weeks", Weeks); }

  // They take turns, and have seven rewards each.
  std::vector<std::vector<Loot>> Weeks;
};

// A day that is missed costs nothing: the week goes on where it was left.
struct EverydayClaims {
  void Fields(engine::Fields& f) {
    f("Count", Count);
    f("LastDay", LastDay);
  }

  int Count = 0;
  int64_t LastDay = 0;
};

constexpr int DaysPerWeek = 7;

bool IsTodayClaimed(Call& call) { return !IsOver(call, call.State<EverydayClaims>().LastDay); }

const std::vector<Loot>& RewardsOfWeek(Call& call, int week) {
  auto& weeks = call.Rules<EverydayRules>().Weeks;
  // Starts over after the last week: with three of them, week 3 is the first again.
  return weeks.at(week % weeks.size());
}

}  // namespace

RULES(EverydayRules)
STATE(EverydayClaims)

int64_t DayOf(Call& call) { return std::chrono::floor<std::chrono::days>(call.Now()).time_since_epoch().count(); }

bool IsOver(Call& call, int64_t day) {
  constexpr std::chrono::days Day(1);
  return call.HasCome(DateTime(day * Day) + Day, Day);
}

const char* DescribeEverydayAvailability(Call& call) { return IsTodayClaimed(call) ? "NOT_AVAILABLE" : "AVAILABLE"; }

ROUTE(Get, "v1/everyday-reward") {
  // With 7 claimed and the last one today, the week is 6 / 7 = 0 and shows 7 claimed; tomorrow it
  // is 7 / 7 = 1 and shows none.
  int count = call.State<EverydayClaims>().Count;
  // A full week is shown until the next day.
  int week = (IsTodayClaimed(call) ? count - 1 : count) / DaysPerWeek;
  Json rewards = Json::array();
  for (auto& loot : RewardsOfWeek(call, week)) {
    rewards.push_back({{"day", rewards.size() + 1}, {"lootBundle", DescribePromised(loot)}});
  }
  return {
      {"rewardAvailability", DescribeEverydayAvailability(call)},
      {"week", week + 1},
      {"claimedThisWeek", count - week * DaysPerWeek},
      {"rewards", rewards},
  };
}

ROUTE(Post, "v1/everyday-reward/claim") {
  if (IsTodayClaimed(call)) return {};
  auto& claims = call.State<EverydayClaims>();
  claims.LastDay = DayOf(call);
  // The count before this claim, so it begins at 0. The tenth claim has number 9: week 1, place 2.
  int number = claims.Count++;
  Grant(call, RewardsOfWeek(call, number / DaysPerWeek).at(number % DaysPerWeek));
  Tell(call, {"ClaimedGift"});
  return {};
}

}  // namespace standins::backend
