/*
 * Sets what match-three levels cost and pay, and runs the random levels that follow the last
 * regular one. `FindMatch3` describes the player's current level as a `MiniGame`, while the random
 * routes begin, end and pay their attempts themselves. Both work on the same `Match3` progress,
 * whose level stays one past the last while random levels are played.
 */
#include "standins/backend/Route.h"
#include "standins/backend/minigames/MiniGame.h"

namespace standins::backend {

namespace {

constexpr auto Match3Id = "match3";

struct Match3Rules {
  void Fields(engine::Fields& f) {
    f("LevelList", Moves);
    f("Lessons", Lessons);
    f("Hard", Hard);
    f("Cost", Cost);
    f("Experience", Experience);
    f("RandomCoins", RandomCoins);
    f("Coins", Coins);
    f("CoinsGrowth", CoinsGrowth);
    f("HardCoins", HardCoins);
    f("Gifts", Gifts);
  }

  int LastLevel() const { return int(Moves.size()); }
  bool IsHard(int level) const { return std::ranges::count(Hard, level) > 0; }
  int AdditionalCoins(int level) const { return IsHard(level) ? HardCoins : 0; }
  std::string Deed(int level) const { return IsHard(level) ? "match3/hard" : Match3Id; }

  Loot RandomReward(int level) const {
    return {.Experience = Experience, .Coins = RandomCoins + AdditionalCoins(level)};
  }
  Loot Reward(int level) const {
    Loot reward = Gifts.contains(level) ? Gifts.at(level) : Loot();
    reward.Experience += Experience;
    // With 10 coins at first, a growth of 2 and 30 for random levels, level 6 pays 20, and from
    // level 11 on it stays at 30. What a hard level adds comes on top of that limit, and all of it
    // on top of the gift.
    reward.Coins += std::min(Coins + (level - 1) * CoinsGrowth, RandomCoins) + AdditionalCoins(level);
    return reward;
  }

  // Of each level, from the first on.
  std::vector<int> Moves;
  std::vector<int> Lessons, Hard;
  int Cost = 0, Experience = 0, RandomCoins = 0, HardCoins = 0;
  // Of the first level, and what each further one adds.
  int Coins = 0, CoinsGrowth = 0;
  std::map<int, Loot> Gifts;
};

// One level beyond the last for those who play random ones.
struct Match3 : GameProgress {};

// Random levels are for those who have passed all others.
GameProgress& RandomProgress(Call& call) {
  if (call.Query("miniGameBusinessId") != Match3Id) throw Refusal("no-such-game");
  auto& progress = call.State<Match3>();
  // Equal to the last level still means that this one is to be won.
  if (progress.Level <= call.Rules<Match3Rules>().LastLevel()) throw Refusal("levels-left");
  return progress;
}

Json DescribeLevel(const Match3Rules& rules, int level) {
  // The level after the last has no moves of its own, and looking them up would fail.
  bool exists = level <= rules.LastLevel();
  return {
      {"moves", exists ? rules.Moves.at(level - 1) : 0},
      {"difficulty", exists && rules.IsHard(level) ? "HARD" : "DEFAULT"},
      {"additionalCoins", exists ? rules.AdditionalCoins(level) : 0},
  };
}

// Not the same twice running, where there is a choice.
int DrawLevel(Call& call, int previous) {
  auto& rules = call.Rules<Match3Rules>();
  std::vector<int> levels;
  for (int level = 1; level <= rules.LastLevel(); ++level) {
    if (std::ranges::count(rules.Lessons, level) == 0) levels.push_back(level);
  }
  // A single level has to stay in the list even if it was the previous one, or there would be
  // nothing to draw. Lessons have been left out already.
  if (levels.size() > 1) std::erase(levels, previous);
  return levels.at(call.Luck().Int(0, int(levels.size())));
}

}  // namespace

RULES(Match3Rules)
STATE(Match3)

MiniGame FindMatch3(Call& call) {
  auto& rules = call.Rules<Match3Rules>();
  auto& progress = call.State<Match3>();
  int level = progress.Level;
  bool isOver = level > rules.LastLevel();
  // Which random level comes next isn't drawn yet, so the reward is described for level 0, without
  // the extra coins of a hard one.
  Loot reward = isOver ? rules.RandomReward(0) : rules.Reward(level);
  return {
      .Id = Match3Id,
      .Progress = progress,
      .IsOver = isOver,
      .Cost = rules.Cost,
      .Reward = reward,
      .Bonus = {.Coins = reward.Coins},
      .Config = DescribeLevel(rules, level),
      .Deed = rules.Deed(level),
  };
}

ROUTE(Post, "v1/mini-game/random/start") {
  auto& rules = call.Rules<Match3Rules>();
  auto& progress = RandomProgress(call);
  // `Attempt` still names the level drawn before, so it is read before the new attempt begins.
  int level = DrawLevel(call, progress.Attempt);
  BeginAttempt(call, progress, level, rules.Cost);
  return {{"level", level}, {"config", DescribeLevel(rules, level)}};
}

ROUTE(Post, "v1/mini-game/random/success") {
  auto& rules = call.Rules<Match3Rules>();
  auto& progress = RandomProgress(call);
  // Only an attempt that really ends here is paid. Otherwise the answer repeats the remembered
  // reward, so a client that asks again gets no second payment.
  if (EndAttempt(call, progress)) {
    Loot reward = rules.RandomReward(progress.Attempt);
    PayWin(call, reward, rules.Deed(progress.Attempt));
    progress.Paid = DescribeBundle(reward);
  }
  return {{"reward", progress.Paid.is_null() ? DescribeBundle({}) : progress.Paid}};
}

ROUTE(Post, "v1/mini-game/random/fail") {
  EndAttempt(call, RandomProgress(call));
  return {};
}

ROUTE(Get, "v1/mini-game/match3/clean/status") {
  return {{"status", call.State<Match3>().Level == 1 ? "CLEARED" : "UNCLEARED"}};
}

// What was won stays, the boosters too.
ROUTE(Delete, "v1/mini-game/match3/clean") {
  // This resets the whole progress, with the attempt and the remembered reward. Boosters are kept
  // in `Belongings`, which isn't touched.
  call.State<Match3>() = {};
  return {};
}

}  // namespace standins::backend
