#include "standins/backend/minigames/MiniGame.h"
#include "standins/backend/routes/Landings.h"
#include "standins/backend/routes/Levels.h"

namespace standins::backend {

namespace {

struct ArcadeRules {
  void Fields(engine::Fields& f) {
    f("Games", Games);
    f("Cost", Cost);
    f("Experience", Experience);
    f("Coins", Coins);
    f("GiftEvery", GiftEvery);
    f("Gifts", Gifts);
  }

  Loot Reward(int level) const {
    bool hasGift = level % GiftEvery == 0;
    Loot reward = hasGift ? Gifts.at((level / GiftEvery - 1) % Gifts.size()) : Loot();
    reward.Experience += Experience;
    reward.Coins += Coins.at(std::min<size_t>(level, Coins.size()) - 1);
    return reward;
  }

  // By their ids, with the player's level that opens each.
  tsl::ordered_map<std::string, int> Games;
  int Cost = 0, Experience = 0;
  // Of each level, from the first on. Later ones pay like the last.
  std::vector<int> Coins;
  int GiftEvery = 1;
  // They take turns.
  std::vector<Loot> Gifts;
};

struct ArcadeGames {
  void Fields(engine::Fields& f) { f("Progress", Progress); }

  std::map<std::string, GameProgress> Progress;
};

// While a season is about it, a game is open to everybody.
bool HasSeason(Call& call, const std::string& game) {
  return IsLandingRunning(call, game) || (game == "stack" && IsLandingRunning(call, "cakes"));
}

}  // namespace

RULES(ArcadeRules)
STATE(ArcadeGames)

MiniGame FindArcadeGame(Call& call, const std::string& id) {
  auto& rules = call.Rules<ArcadeRules>();
  auto game = rules.Games.find(id);
  if (game == rules.Games.end()) throw Refusal("no-such-game", id);
  auto& progress = call.State<ArcadeGames>().Progress[id];
  return {
      .Id = id,
      .Progress = progress,
      .IsLocked = LevelOf(call).Number < game->second && !HasSeason(call, id),
      .Cost = rules.Cost,
      .Reward = rules.Reward(progress.Level),
      .Deed = id,
  };
}

std::vector<std::string> ArcadeGameIds(Call& call) {
  std::vector<std::string> ids;
  for (auto& [id, level] : call.Rules<ArcadeRules>().Games) ids.push_back(id);
  return ids;
}

}  // namespace standins::backend
