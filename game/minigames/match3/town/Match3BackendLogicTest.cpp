/*
 * Plays levels against scripted answers to pin down what the backend is told, and what the player
 * is shown, when answers stay away. The first test leaves a win unanswered and then counts the
 * calls that a loss and a new start have made. The second lets the routes for coins and energy
 * fail once a level has started, so the amounts must follow from what was told last and from the
 * level's price and reward.
 */
#include "game/minigames/match3/town/Match3BackendLogic.h"

#include "game/api/minigames/WinReports.h"
#include "game/api/test/ApiFixture.h"
#include "game/network/test/ScriptedBackend.h"

namespace match3 {

using LateWins = api::ApiFixture;

// The backend would forget the level that was won, and with it the win.
TEST_F(LateWins, OfMatchThreeAreNeitherReportedAsLostNorReplacedByADrawnLevel) {
  auto backend = New<network::ScriptedBackend>();
  backend->Answer("match3/items", R"({"itemsAmountByType": {"HOOK": 1}})");
  // With 4 levels, level 4 is still a fixed one, as 4 < 4 is false. With 3 it is a random one, as
  // 3 < 4.
  for (int levelsCount : {4, 3}) {
    SCOPED_TRACE(levelsCount);
    Servers->Stall("mini-game/");
    auto game = AddTo(Game, New<Match3BackendLogic>({
                                .NetworkClient = backend->Client(),
                                .LevelsCount = levelsCount,
                                .LevelStatus = {.MetaBusinessId = "match3", .CurrentLevel = 4},
                            }));
    auto win = game->HandleLevelSuccess(4);
    // A second past the longest wait, so that the task has ended without an answer.
    Game.Run(api::WinReports::LongestWait + 1);
    ASSERT_TRUE(win.IsDone());
    EXPECT_FALSE(win.Result());

    game->HandleLevelFailed();
    auto next = game->StartNewLevel();
    Game.Run(api::WinReports::LongestWait + 1);
    ASSERT_TRUE(next.IsDone());
  }
  // Both rounds share this backend, so a count is the sum over the two.
  auto callsTo = [&](std::string route, std::string level) {
    return backend->CallsTo(fmt::format("mini-game/{}?miniGameBusinessId=match3{}", route, level));
  };
  EXPECT_EQ(callsTo("start", "&level=4"), 1) << "The one that isn't drawn can be played again meanwhile";
  EXPECT_EQ(callsTo("random/start", ""), 0);
  EXPECT_EQ(callsTo("fail", "&level=4") + callsTo("random/fail", "&level=4"), 0);
}

// Or the card at the end would say that the player has nothing, and let them only leave.
TEST_F(LateWins, ATunnelThatOutlastsALevelTakesNeitherTheCoinsNorTheEnergyFromItsCard) {
  const data::GameCurrency Pay{.Value = 40, .Type = data::GameCurrencyType::COINS};
  auto backend = New<network::ScriptedBackend>();
  backend->Answer("match3/items", R"({"itemsAmountByType": {"HOOK": 1}})");
  backend->Answer("mini-game/start?miniGameBusinessId=match3&level=4", "{}");
  backend->Answer("user/resources", R"({"userId": 1, "coinsAmount": 300})");
  backend->Answer("user/action-points", R"({"userId": 1, "currentAmount": 25, "capacity": 100})");
  auto game = AddTo(Game, New<Match3BackendLogic>({
                              .NetworkClient = backend->Client(),
                              .LevelsCount = 9,
                              .LevelStatus = {.MetaBusinessId = "match3",
                                              .CurrentLevel = 4,
                                              .CompositeReward = {.CommonReward = {.Reward = {.Currencies = {Pay}}}},
                                              .ActionPoints = 10},
                          }));
  EXPECT_TRUE(Await(Game, game->StartNewLevel()));
  // Only now do the routes fail, so 300 and 25 must have been heard before.
  for (auto route : {"user/resources", "user/action-points"}) backend->Refuse(route);
  EXPECT_EQ(Await(Game, game->GetCurrentCoins()), 300);
  // The 25 that were told, less the 10 that the level costs.
  EXPECT_EQ(Await(Game, game->GetCurrentActionPoints()), 15);

  Servers->Answer("mini-game/success", "{}");
  EXPECT_TRUE(Await(Game, game->HandleLevelSuccess(4)));
  // The 300 that were told last, and the 40 of the reward.
  EXPECT_EQ(Await(Game, game->GetCurrentCoins()), 340) << "The win is told a second before all else can be asked again";
}

}  // namespace match3
