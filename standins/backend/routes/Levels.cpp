#include "standins/backend/routes/Levels.h"

#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Account.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/routes/Partners.h"
#include "standins/backend/town/RegionMap.h"

namespace standins::backend {

namespace {

struct LevelRules {
  struct Step {
    void Fields(engine::Fields& f) {
      f("Target", Target);
      f("Reward", Reward);
      f("Bonus", Bonus);
    }

    // The experience that leads from this level to the next.
    int Target = 1;
    // For reaching this level, and what subscribers get beside it.
    Loot Reward, Bonus;
  };

  void Fields(engine::Fields& f) { f("Levels", Levels); }

  std::vector<Step> Levels;
};

// The first level is no achievement.
constexpr int FirstRewardedLevel = 2;

Level LevelAt(Call& call, int experience) {
  auto& levels = call.Rules<LevelRules>().Levels;
  int left = experience;
  size_t index = 0;
  while (index + 1 < levels.size() && left >= levels[index].Target) left -= levels[index++].Target;
  int target = levels.at(index).Target;
  return {.Number = int(index) + 1, .Current = std::min(left, target - 1), .Target = target};
}

bool IsClaimed(Call& call, int level) {
  auto& career = call.State<Career>();
  return level <= career.ClaimedUpTo || std::ranges::count(career.Claimed, level) > 0;
}

// The older town shows promo codes to subscribers alone. All others find theirs in the present one.
Json WithoutHiddenCodes(Call& call, Json reward) {
  if (call.IsFromOlderPart() && !call.State<Account>().HasGlintra) reward["promocodes"] = Json::array();
  return reward;
}

Json DescribeLevelRewards(Call& call, int level) {
  auto& step = call.Rules<LevelRules>().Levels.at(level - 1);
  auto status = IsClaimed(call, level) ? "CLAIMED" : level <= LevelOf(call).Number ? "AVAILABLE" : "BLOCKED";
  Json described = {{"level", level}};
  if (level < FirstRewardedLevel) return described;
  described["commonReward"] = {{"reward", WithoutHiddenCodes(call, DescribePromised(step.Reward))}, {"status", status}};
  described["bonusGlintraReward"] = {{"reward", DescribePromised(step.Bonus)},
                                     {"status", call.State<Account>().HasGlintra ? status : "BLOCKED"}};
  return described;
}

// The older town shows the way to each level, and calls the one to which the player is on their way their current one.
// It goes by the places in the list, so that has to have them all.
Json DescribeLevelTrack(Call& call) {
  int next = LevelOf(call).Number + 1;
  Json levels = Json::array();
  for (int level = 1; level <= std::ssize(call.Rules<LevelRules>().Levels); ++level) {
    levels.push_back(DescribeLevelRewards(call, level));
    if (level == next) levels.back()["progress"] = DescribeLevel(call)["progress"];
  }
  return {{"currentLevel", next}, {"levelUpInfos", levels}};
}

}  // namespace

RULES(LevelRules)
STATE(Career)

void Career::Fields(engine::Fields& f) {
  f("Experience", Experience);
  f("ClaimedUpTo", ClaimedUpTo);
  f("Claimed", Claimed);
}

Level LevelOf(Call& call) { return LevelAt(call, call.State<Career>().Experience); }

ON_EVENT(TellOfNewLevels) {
  if (event.Name != "Earned" || event.Subject != "Experience") return;
  int gained = LevelOf(call).Number - LevelAt(call, call.State<Career>().Experience - event.Amount).Number;
  if (gained > 0) Tell(call, {"Rose", "Level", gained});
}

Json DescribeLevel(Call& call) {
  Level level = LevelOf(call);
  Json counter = {{"current", level.Current}, {"target", level.Target}};
  return {{"currentLevel", level.Number}, {"progress", {{"counter", counter}}}};
}

bool HasLevelReward(Call& call) {
  for (int level = LevelOf(call).Number; level >= FirstRewardedLevel; --level) {
    if (!IsClaimed(call, level)) return true;
  }
  return false;
}

ROUTE(Get, "v2/level-up/info") { return DescribeLevel(call); }

ROUTE(Get, "v1/user/menu") {
  auto& account = call.State<Account>();
  return {
      {"hasGlintra", account.HasGlintra},
      {"publicName", account.Name},
      {"email", account.Email},
      {"avatar", {{"id", account.Face}, {"isEmpty", account.Face.empty()}}},
      {"levelUpInfos", DescribeLevelTrack(call)},
      {"productsAggregate", DescribeBelongings(call)},
      {"services", DescribeServices(call)},
  };
}

ROUTE(Post, "v1/level-up/{level}/reward") {
  int level = call.Path<int>("level");
  if (level < FirstRewardedLevel || level > LevelOf(call).Number) throw Refusal("level-not-reached");
  // Who has lost the answer asks again, and gets nothing.
  if (IsClaimed(call, level)) return {{"commonPart", Grant(call, {})}};
  call.State<Career>().Claimed.push_back(level);
  Tell(call, {"ClaimedLevel"});
  auto& step = call.Rules<LevelRules>().Levels.at(level - 1);
  Json common = WithoutHiddenCodes(call, Grant(call, step.Reward));
  return {{"commonPart", common},
          {"bonusGlintraPart", Grant(call, call.State<Account>().HasGlintra ? step.Bonus : Loot())}};
}

}  // namespace standins::backend
