// What all minigames have in common: their levels are started for energy, and won or lost once.
#include "standins/backend/minigames/MiniGame.h"

#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Account.h"

namespace standins::backend {

namespace {

// The game knows this one, and asks where the player stands.
constexpr auto WrongLevel = "mini-game-level-out-of-sync";

// Match-three is tried first; any other id is left to the arcade games, which refuse one that they
// don't know.
MiniGame FindGame(Call& call, const std::string& id) {
  MiniGame match3 = FindMatch3(call);
  return id == match3.Id ? match3 : FindArcadeGame(call, id);
}

MiniGame GameAskedFor(Call& call) { return FindGame(call, call.Query("miniGameBusinessId")); }

// The same reward is told in two shapes, as a bundle and as a list of currencies, and both come
// from `game.Reward`.
Json Describe(const MiniGame& game) {
  return {
      {"metaBusinessId", game.Id},
      {"currentLevel", game.Progress.Level},
      {"reward", DescribeBundle(game.Reward)},
      {"compositeReward", {{"commonReward", {{"reward", DescribePromised(game.Reward)}}}}},
      {"actionPointsValue", game.Cost},
      {"status", game.IsLocked ? "LOCKED" : "UNLOCKED"},
      {"multiplier", 1},
      {"config", game.Config},
  };
}

}  // namespace

void GameProgress::Fields(engine::Fields& f) {
  f("Level", Level);
  f("Attempt", Attempt);
  f("IsAttemptOpen", IsAttemptOpen);
  f("IsEarlier", IsEarlier);
  f("Paid", Paid);
}

// The charge comes first, so that a start refused for lack of energy leaves the last attempt as it
// was. `Paid` is emptied, or a repeated result could be answered with the reward of an earlier
// level.
void BeginAttempt(Call& call, GameProgress& progress, int level, int cost) {
  Charge(call, {.Energy = cost});
  progress.Attempt = level;
  progress.IsAttemptOpen = true;
  progress.Paid = {};
}

// The level is compared before the flag is touched, so a result for the wrong level leaves the
// attempt open. The exchange answers true the first time and false for any repeat.
bool EndAttempt(Call& call, GameProgress& progress) {
  if (call.Query<int>("level") != progress.Attempt) throw Refusal("level-not-started");
  return std::exchange(progress.IsAttemptOpen, false);
}

Json PayWin(Call& call, const Loot& reward, const std::string& deed) {
  Json paid = Grant(call, reward);
  Tell(call, {"Won", deed});
  return paid;
}

ROUTE(Get, "v1/mini-game/status") {
  Json games = Json::array({Describe(FindMatch3(call))});
  for (auto& id : ArcadeGameIds(call)) games.push_back(Describe(FindArcadeGame(call, id)));
  return games;
}

// For the first generation of the game, whose levels have their own moves.
ROUTE(Get, "v1/mini-game/{game}/status") {
  MiniGame game = FindGame(call, call.Path("game"));
  Json status = Describe(game);
  status["config"].erase("moves");
  status["compositeReward"]["bonusGlintraReward"] = {{"reward", DescribePromised(game.Bonus)}};
  return status;
}

ROUTE(Post, "v1/mini-game/start") {
  MiniGame game = GameAskedFor(call);
  if (game.IsLocked) throw Refusal("mini-game-locked", game.Id);
  // The first generation calls it differently, and its match-three begins anew after the last level.
  bool isEarlier = call.HasInQuery("gameLevel");
  // Only the start has two names for the level; both towns send "level" with the result.
  int level = call.Query<int>(isEarlier ? "gameLevel" : "level");
  // Just the current level can be started. Once all are passed, only the older town gets any
  // further.
  if (level != game.Progress.Level || (game.IsOver && !isEarlier)) throw Refusal(WrongLevel);
  BeginAttempt(call, game.Progress, level, game.Cost);
  game.Progress.IsEarlier = isEarlier;
  return {};
}

ROUTE(Post, "v1/mini-game/success") {
  MiniGame game = GameAskedFor(call);
  // A reference into the stored progress, while `game.Reward` still belongs to the level being won
  // even after the level is raised.
  auto& progress = game.Progress;
  if (EndAttempt(call, progress)) {
    if (progress.Attempt != progress.Level) throw Refusal(WrongLevel);
    progress.Paid = PayWin(call, game.Reward, game.Deed);
    if (progress.IsEarlier && call.State<Account>().HasGlintra) Grant(call, game.Bonus);
    ++progress.Level;
  }
  // Nothing was paid if the attempt had been lost. An empty grant then gives an answer of the
  // usual form.
  Json paid = progress.Paid.is_null() ? Grant(call, {}) : progress.Paid;
  // The game is looked up again, because `game` still describes the level that was just passed.
  return {{"reward", paid}, {"nextStatus", Describe(GameAskedFor(call))}};
}

ROUTE(Post, "v1/mini-game/fail") {
  MiniGame game = GameAskedFor(call);
  // Whether it is news doesn't matter here: a loss pays nothing and the level stays.
  EndAttempt(call, game.Progress);
  return {{"nextStatus", Describe(game)}};
}

}  // namespace standins::backend
