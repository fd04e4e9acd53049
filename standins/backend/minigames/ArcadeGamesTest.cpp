/*
 * Plays arcade games through the backend's routes, as a client would, and checks what levels cost
 * and pay and when games open. The tests read balances and states back through other routes
 * instead of looking inside. Expected numbers come from the game's rules data, so a change there
 * can call for one here.
 */
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

namespace {

constexpr auto Stack = "stack";

Json StatusOf(TestBackend& backend, std::string_view game = Stack) {
  return backend.Get(fmt::format("v1/mini-game/{}/status", game));
}

// As an arcade game does, whose level goes by another name at the start.
Json Tell(TestBackend& backend, std::string_view what, int level) {
  auto key = what == "start" ? "gameLevel" : "level";
  auto path = fmt::format("v1/mini-game/{}?miniGameBusinessId={}&{}={}", what, Stack, key, level);
  return ParseWireJson(backend.Send(HttpMethod::Post, path).Response.Body);
}

std::array<int, 2> EnergyAndCoins(TestBackend& backend) {
  return {backend.Get("v1/user/action-points")["currentAmount"], backend.Get("v1/user/resources")["coinsAmount"]};
}

}  // namespace

TEST(BackendArcadeGames, ALevelCostsAPointAndPaysOnceWhatWasPromised) {
  TestBackend backend("gamer");
  auto [energy, coins] = EnergyAndCoins(backend);
  Json promised = StatusOf(backend)["compositeReward"]["commonReward"]["reward"];
  EXPECT_EQ(promised["resources"], 20);

  // Neither refusal may cost anything: the balance below allows for a single start.
  EXPECT_EQ(Tell(backend, "start", 2)["errorCode"], "mini-game-level-out-of-sync");
  EXPECT_EQ(Tell(backend, "success", 1)["code"], "level-not-started");
  Tell(backend, "start", 1);
  Tell(backend, "fail", 1);
  // A failed level pays nothing, and its point of energy isn't given back.
  EXPECT_EQ(EnergyAndCoins(backend), (std::array{energy - 1, coins}));

  Tell(backend, "start", 1);
  // Whoever has lost the answer asks for it again.
  for (int i = 0; i < 2; ++i) EXPECT_EQ(Tell(backend, "success", 1)["reward"]["resources"], 20);
  // Two starts have cost 2 points, but the success that was told twice has paid its 20 coins once.
  EXPECT_EQ(EnergyAndCoins(backend), (std::array{energy - 2, coins + 20}));
  EXPECT_EQ(StatusOf(backend)["currentLevel"], 2);
  // The right level this time, but the two starts have used up this player's energy.
  EXPECT_EQ(Tell(backend, "start", 2)["errorCode"], "not-enough");
}

TEST(BackendArcadeGames, LaterLevelsPayMoreAndEachTenthABooster) {
  TestBackend backend("gamer");
  // Level, coins and boosters. The coins stop growing at 60. The gifts at 40 and 1000 are the
  // fourth and the hundredth, and with three gifts taking turns both are the first again.
  std::tuple<int, int, std::vector<std::string>> cases[] = {
      {9, 28, {}}, {10, 30, {"ERASER"}}, {20, 40, {"HOOK"}}, {40, 60, {"ERASER"}}, {41, 60, {}}, {1000, 60, {"ERASER"}},
  };
  for (auto& [level, coins, boosters] : cases) {
    backend.Change({{"ArcadeGames", {{"Progress", {{Stack, {{"Level", level}}}}}}}});
    Json reward = StatusOf(backend)["reward"];
    EXPECT_EQ(reward["resources"], coins) << level;
    EXPECT_EQ(reward["match3Items"], Json(boosters)) << level;
  }
}

TEST(BackendArcadeGames, OpenOneAfterTheOtherWithThePlayersLevel) {
  TestBackend backend;
  auto openGames = [&] {
    Json games = backend.Get("v1/mini-game/status");
    return std::ranges::count(games, "UNLOCKED", [](auto& game) { return game["status"]; });
  };
  EXPECT_EQ(openGames(), 2) << "One has a season";
  // On this day no season opens a game, so from here on the player's level alone decides.
  backend.Now = std::chrono::sys_days(std::chrono::April / 4 / 2025);
  backend.SignIn("new");
  // Match-three is there from the beginning.
  EXPECT_EQ(openGames(), 1);
  EXPECT_EQ(Tell(backend, "start", 1)["errorCode"], "mini-game-locked");
  // The levels rise from pair to pair, because the same player climbs through them all. Each
  // portion of experience must be small enough not to skip a level that is checked.
  for (auto [level, open] : std::map<int, int>{{2, 2}, {3, 4}, {6, 5}, {8, 6}, {10, 7}, {12, 8}}) {
    while (backend.Get("v2/level-up/info")["currentLevel"] < level) {
      backend.Control(HttpMethod::Post, "players/new/loot", {{"Experience", 50}});
    }
    EXPECT_EQ(openGames(), open) << level;
  }
  EXPECT_EQ(backend.Send(HttpMethod::Get, "v1/mini-game/snail/status").Response.Status, 400);
}

}  // namespace standins::backend
