#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Loot.h"

namespace standins::backend {

namespace {

constexpr auto Match3Id = "match3";

struct Match3Rules {
  void Fields(engine::Fields& f) {
    f("LevelList", Moves);
    f("Guided", Guided);
    f("Hard", Hard);
    f("Cost", Cost);
    f("Experience", Experience);
    f("RandomCoins", RandomCoins);
    f("Coins", Coins);
    f("HardCoins", HardCoins);
    f("Gifts", Gifts);
  }

  int LastLevel() const { return int(Moves.size()); }
  bool IsHard(int level) const { return std::ranges::count(Hard, level) > 0; }
  int AdditionalCoins(int level) const { return IsHard(level) ? HardCoins : 0; }

  Loot RandomReward(int level) const {
    return {.Experience = Experience, .Coins = RandomCoins + AdditionalCoins(level)};
  }
  Loot Reward(int level) const {
    Loot reward = Gifts.contains(level) ? Gifts.at(level) : Loot();
    reward.Experience += Experience;
    reward.Coins += Coins.at(std::min<size_t>((level - 1) / 10, Coins.size() - 1)) + AdditionalCoins(level);
    return reward;
  }

  // Of each level, from the first on.
  std::vector<int> Moves;
  int Guided = 0;
  std::vector<int> Hard;
  int Cost = 0, Experience = 0, RandomCoins = 0, HardCoins = 0;
  std::vector<int> Coins;
  std::map<int, Loot> Gifts;
};

struct Match3 {
  void Fields(engine::Fields& f) {
    f("Level", Level);
    f("Attempt", Attempt);
    f("IsAttemptOpen", IsAttemptOpen);
  }

  // The first that isn't passed; one beyond the last for those who play random ones.
  int Level = 1;
  // The level that was started last, and whether its result is still to come.
  int Attempt = 0;
  bool IsAttemptOpen = false;
};

// Random levels are for those who have passed all others.
Match3& ProgressFor(Call& call, bool isRandom) {
  if (call.Query("miniGameBusinessId") != Match3Id) throw Refusal("no-such-game");
  auto& progress = call.State<Match3>();
  bool hasPassedAll = progress.Level > call.Rules<Match3Rules>().LastLevel();
  if (isRandom && !hasPassedAll) throw Refusal("levels-left");
  return progress;
}

// Over one that was abandoned, too.
void BeginAttempt(Call& call, int level) {
  Charge(call, {.Energy = call.Rules<Match3Rules>().Cost});
  auto& progress = call.State<Match3>();
  progress.Attempt = level;
  progress.IsAttemptOpen = true;
}

// Answers whether this is news: who has lost the answer tells the result again, and nothing comes of it.
bool EndAttempt(Call& call, Match3& progress) {
  if (call.Query<int>("level") != progress.Attempt) throw Refusal("level-not-started");
  return std::exchange(progress.IsAttemptOpen, false);
}

void PayWin(Call& call, const Loot& reward, int level) {
  Grant(call, reward);
  Tell(call, {"Won", call.Rules<Match3Rules>().IsHard(level) ? "match3/hard" : "match3"});
}

Json DescribeLevel(const Match3Rules& rules, int level) {
  bool exists = level <= rules.LastLevel();
  return {
      {"moves", exists ? rules.Moves.at(level - 1) : 0},
      {"difficulty", exists && rules.IsHard(level) ? "HARD" : "DEFAULT"},
      {"additionalCoins", exists ? rules.AdditionalCoins(level) : 0},
  };
}

Json DescribeMatch3(Call& call) {
  auto& rules = call.Rules<Match3Rules>();
  int level = call.State<Match3>().Level;
  Loot reward = level <= rules.LastLevel() ? rules.Reward(level) : rules.RandomReward(0);
  return {
      {"metaBusinessId", Match3Id},
      {"currentLevel", level},
      {"reward", DescribeBundle(reward)},
      {"compositeReward", {{"commonReward", {{"reward", DescribePromised(reward)}}}}},
      {"actionPointsValue", rules.Cost},
      {"status", "UNLOCKED"},
      {"config", DescribeLevel(rules, level)},
  };
}

// Not the same twice running, where there is a choice.
int DrawLevel(Call& call, int previous) {
  auto& rules = call.Rules<Match3Rules>();
  int first = std::min(rules.Guided + 1, rules.LastLevel());
  bool skips = first < rules.LastLevel() && previous >= first;
  int level = call.Luck().Int(first, rules.LastLevel() + 1 - skips);
  return level + (skips && level >= previous);
}

}  // namespace

RULES(Match3Rules)
STATE(Match3)

// One for each game that can be played.
ROUTE(Get, "v1/mini-game/status") { return Json::array({DescribeMatch3(call)}); }

ROUTE(Post, "v1/mini-game/start") {
  int level = call.Query<int>("level");
  if (level != ProgressFor(call, false).Level || level > call.Rules<Match3Rules>().LastLevel()) {
    throw Refusal("wrong-level");
  }
  BeginAttempt(call, level);
  return {};
}

ROUTE(Post, "v1/mini-game/success") {
  auto& progress = ProgressFor(call, false);
  if (EndAttempt(call, progress)) {
    if (progress.Attempt != progress.Level) throw Refusal("wrong-level");
    PayWin(call, call.Rules<Match3Rules>().Reward(progress.Level), progress.Level);
    ++progress.Level;
  }
  return {{"nextStatus", DescribeMatch3(call)}};
}

ROUTE(Post, "v1/mini-game/fail") {
  EndAttempt(call, ProgressFor(call, false));
  return {{"nextStatus", DescribeMatch3(call)}};
}

ROUTE(Post, "v1/mini-game/random/start") {
  int level = DrawLevel(call, ProgressFor(call, true).Attempt);
  BeginAttempt(call, level);
  return {{"level", level}, {"config", DescribeLevel(call.Rules<Match3Rules>(), level)}};
}

ROUTE(Post, "v1/mini-game/random/success") {
  auto& progress = ProgressFor(call, true);
  Loot reward;
  if (EndAttempt(call, progress)) {
    reward = call.Rules<Match3Rules>().RandomReward(progress.Attempt);
    PayWin(call, reward, progress.Attempt);
  }
  return {{"reward", DescribeBundle(reward)}};
}

ROUTE(Post, "v1/mini-game/random/fail") {
  EndAttempt(call, ProgressFor(call, true));
  return {};
}

ROUTE(Get, "v1/mini-game/match3/clean/status") {
  return {{"status", call.State<Match3>().Level == 1 ? "CLEARED" : "UNCLEARED"}};
}

// What was won stays, the boosters too.
ROUTE(Delete, "v1/mini-game/match3/clean") {
  call.State<Match3>() = {};
  return {};
}

}  // namespace standins::backend
