// What a player has won counts, whatever happens to the line, the token or the game. If its own screen can't tell what
// it has paid, the town does.
#include "engine/host/Application.h"
#include "engine/net/Network.h"
#include "engine/scene/World.h"
#include "engine/test/Await.h"
#include "game/api/minigames/WinReports.h"
#include "game/minigames/flick/food/FoodItem.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "journeys/player/Arcade.h"
#include "journeys/player/Games.h"
#include "journeys/player/LeveledGame.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

// Most tests below run once for each of these. Those about the way from board to board take
// Games[0], which is Match3.
const LeveledGame Games[] = {{LeveledGame::Match3}, {"stack"}};

// Asks the servers' state and not the screen, so it tells what has really been counted.
int LevelOf(Player& player, const LeveledGame& game) { return game.LevelIn(player.Servers().State()); }

// Can pay for a level of any game, and has nothing that the first board would explain.
std::unique_ptr<Player> Anybody() {
  auto player = std::make_unique<Player>("gamer");
  player->Servers().Change(
      {{"Energy", {{"Amount", 50}}}, {"Match3", {{"Level", 1}}}, {"Belongings", {{"Erasers", 0}, {"Hooks", 0}}}});
  return player;
}

// The first lesson comes a moment after the board, and would come over the screen of the win.
void Enter(Player& player, const LeveledGame& game) {
  game.Enter(player);
  if (game.Id == LeveledGame::Match3) player.WaitFor(Text("Try it"));
}

}  // namespace

// The refused report has the token renewed and the game begun anew.
TEST(Wins, CountThoughTheTokenHasExpiredDuringTheLevel) {
  for (auto& game : Games) {
    SCOPED_TRACE(game.Id);
    auto player = Anybody();
    Enter(*player, game);
    // Read before the win, which raises it. The check for exactly level + 1 further down also
    // catches a win that is counted twice.
    int level = LevelOf(*player, game);
    // Expires only after the game is entered, so the report of the win is what meets the old
    // token.
    player->Servers().ExpireToken();
    game.Win(*player);
    player->WaitFor("RewardObtain");
    WaitForTheTown(*player);
    EXPECT_EQ(LevelOf(*player, game), level + 1);
    EXPECT_EQ(player->CountRequests("SHOW_ERROR"), 0);
    player->Game().TakeErrors();
  }
}

// Without a network for longer than the town would stand it.
TEST(Wins, CountThoughTheTrainHasGoneThroughATunnel) {
  for (auto& game : Games) {
    SCOPED_TRACE(game.Id);
    auto player = Anybody();
    Enter(*player, game);
    int level = LevelOf(*player, game);
    The<Network>().SetOffline(true);
    // The network is back before the level is won. What is tested is that the gap itself neither
    // ends the game nor spoils the later report.
    player->Wait(25s);
    The<Network>().SetOffline(false);
    game.Win(*player);
    game.Leave(*player);
    // Leaving Match3 leads to a screen with a way back, so it takes one more tap to reach the
    // town.
    if (game.Id == LeveledGame::Match3) player->Tap("BackButton/Button");
    WaitForTheTown(*player);
    EXPECT_EQ(LevelOf(*player, game), level + 1);
    EXPECT_EQ(player->CountRequests("SHOW_ERROR"), 0);
    player->CheckUp();
    player->Game().TakeErrors();
  }
}

// They tap away the screen that says so, and go home. The town is to show what the backend has.
TEST(Wins, CountThoughNoAnswerComesForALongTime) {
  for (auto& game : Games) {
    SCOPED_TRACE(game.Id);
    auto player = Anybody();
    Enter(*player, game);
    int level = LevelOf(*player, game);
    // Every report is refused until Repair is called, so the win can't slip through on a second
    // try.
    player->Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Error, .Status = 503});
    game.Win(*player);
    player->WaitFor("WinScreen/NotSaved");
    game.Leave(*player);
    if (game.Id == LeveledGame::Match3) player->Tap("BackButton/Button");
    WaitForTheTown(*player);
    // Still the old level, which proves that the servers know nothing of the win and that only the
    // program holds it.
    EXPECT_EQ(LevelOf(*player, game), level);
    player->Servers().Repair();
    player->WaitFor("RewardObtain");
    WaitForTheTown(*player);
    EXPECT_EQ(LevelOf(*player, game), level + 1);
    player->CheckUp();
    player->Game().TakeErrors();
  }
}

TEST(Wins, CountThoughTheGameEndsBeforeTheyAreTold) {
  for (auto& game : Games) {
    SCOPED_TRACE(game.Id);
    auto player = Anybody();
    Enter(*player, game);
    int level = LevelOf(*player, game);
    // The report gets no answer at all, so the program can't know whether it was counted.
    player->Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Silence});
    game.Win(*player);
    player->Wait(0.5s);
    // The next start comes an hour later and has to find the win in what the last run has kept.
    player->Crash(1h);
    player->Servers().Repair();
    player->WaitFor("RewardObtain");
    EXPECT_EQ(LevelOf(*player, game), level + 1);
    player->Game().TakeErrors();
  }
}

// For a second, the game shows by itself that it is won.
TEST(Wins, CountThoughThePlayerIsGoneBeforeTheyAreTold) {
  // Each way ends with the same player in a new start or a new session, so that one check after
  // the loop's call fits all three.
  std::pair<const char*, std::function<void(Player&)>> ways[] = {
      {"puts the game away and never comes back",
       [](Player& player) {
         The<Application>().SetPaused(true);
         player.Crash(1h);
       }},
      {"is signed out",
       [](Player& player) {
         player.Host().ForceLogout();
         player.Wait(3s);
         player.Host().SignIn("gamer");
       }},
      {"closes the program",
       [](Player& player) {
         The<Application>().End();
         player.Crash(1h);
       }},
  };
  for (auto& [way, leave] : ways) {
    SCOPED_TRACE(way);
    Player player("gamer");
    LeveledGame game{"pantrix"};
    int level = LevelOf(player, game);
    FollowLink(player, "miniGame/pantrix");
    player.Tap("Help/Continue");
    player.Wait(1s);
    // Collects the food directly instead of playing, and leaves without any wait in between, so
    // the player is gone before the game's own showing of the win is over.
    for (auto& food : The<World>().FindAll<minigames::flick::FoodItem>()) food->Collect();
    leave(player);
    player.WaitFor("RewardObtain");
    EXPECT_EQ(LevelOf(player, game), level + 1);
  }
}

// Its screens go before it does.
TEST(Wins, CauseNoErrorsInAProgramThatIsKilledWhileTheyAreCheered) {
  Player player("gamer");
  FollowLink(player, "miniGame/movaro");
  player.Tap("Help/Continue");
  player.Wait(1s);
  // Wins through the shell without playing. The program is killed right after it, with no wait in
  // which the screens could close in their usual order.
  minigames::frame::GameShell::Current()->Finish(true, 1);
  player.Crash();
}

// Nobody hears the answer meanwhile.
TEST(Wins, ShowTheirRewardThoughThePlayerPutsTheGameAwayForAMinuteFirst) {
  for (auto& game : Games) {
    SCOPED_TRACE(game.Id);
    auto player = Anybody();
    Enter(*player, game);
    // Only the first report is slow. Its 0.4 seconds must be long enough for the player to leave
    // after the request has arrived and before the answer comes.
    player->Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Slow, .Seconds = 0.4f, .Times = 1});
    game.Win(*player);
    // Leaving earlier would test a report that was never sent, which is another case.
    player->WaitUntil("the win is told", [&] { return player->Servers().Requests().Count("/success?") > 0; });
    player->LeaveFor(1min);
    player->WaitFor("WinScreen/Reward");
  }
}

TEST(Wins, AreKeptThoughTheGameIsPutAwayWhileTheLastChipsFall) {
  auto player = Anybody();
  Enter(*player, Games[0]);
  int level = LevelOf(*player, Games[0]);
  // Stops as soon as no goal is left, while the board may still be moving and the win has not been
  // shown.
  PlayUntil(*player, [](auto& board) { return board.GoalsLeft == 0; });
  The<Application>().SetPaused(true);
  // Asked while the game is still paused: the win has to be kept by the pause itself, since a
  // paused program may never run again.
  EXPECT_TRUE(The<api::WinReports>().IsKept(LeveledGame::Match3, level));
  The<Application>().SetPaused(false);
  player->WaitFor("WinScreen/Reward");
}

// The town has asked before at which level they are.
TEST(Wins, LeadToTheNextLevelThoughTheyArriveWhileTheTownLoads) {
  auto& game = Games[0];
  auto player = Anybody();
  Enter(*player, game);
  int level = LevelOf(*player, game);
  player->Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Error, .Status = 503});
  // Holds the town back for 20 seconds, once. The wait of 10 seconds below falls within it, so the
  // report arrives while the town is still loading.
  player->Servers().Break({.Route = "v1/map/items", .How = Fault::Kind::Slow, .Seconds = 20, .Times = 1});
  game.Win(*player);
  player->WaitFor("WinScreen/NotSaved");
  game.Leave(*player);
  player->Wait(10s);
  EXPECT_EQ(LevelOf(*player, game), level);
  player->Servers().Repair();
  // Runs the game until the kept win has been told, so the level can be checked without guessing a
  // time.
  Await(player->Game(), The<api::WinReports>().WhenTold(5));
  EXPECT_EQ(LevelOf(*player, game), level + 1);
  // The town must not be up yet, or the report would have come too late for this case.
  EXPECT_FALSE(player->SeesNow("Hud/MiniGames/Button"));
  player->Tap("BackButton/Button");
  player->WaitFor("RewardObtain");
  WaitForTheTown(*player);
  // Goes in once more from the town, which must by now know the new level and not the one it asked
  // for at first.
  Enter(*player, game);
  EXPECT_EQ(player->CountRequests("SHOW_ERROR"), 0);
  player->Game().TakeErrors();
}

// It waits until they are back in the town.
TEST(Wins, ShowTheirRewardThoughThePlayerGoesOnToTheNextLevelAtOnce) {
  auto& game = Games[0];
  auto player = Anybody();
  Enter(*player, game);
  player->Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Error, .Status = 503});
  game.Win(*player);
  player->WaitFor("WinScreen/NotSaved");
  game.Leave(*player);
  player->WaitFor("BackButton/Button");
  player->Servers().Repair();
  // The first win is told here, between the two levels, so no screen of its own is left to show
  // its reward.
  Await(player->Game(), The<api::WinReports>().WhenTold(5));
  StartMatch3(*player);
  // This second win is reported without trouble. The reward awaited in the town below must survive
  // it.
  game.Win(*player);
  game.Leave(*player);
  player->Tap("BackButton/Button");
  player->WaitFor("RewardObtain");
  WaitForTheTown(*player);
  player->CheckUp();
  player->Game().TakeErrors();
}

// They are told of it in the town instead.
TEST(Wins, ShowTheirRewardThoughThePlayerLeavesJustBeforeTheCard) {
  Player player("gamer");
  EnterThePracticeGame(player);
  player.Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Slow, .Seconds = 0.4f, .Times = 1});
  player.Tap("Practice/Win");
  // Both taps fall within the 0.4 seconds of the slow answer, so the card with the reward has not
  // come up yet.
  player.Tap("Practice/Leave");
  player.WaitFor("RewardObtain");
  WaitForTheTown(player);
  player.CheckUp();
}

TEST(Wins, ShowTheirRewardThoughTheyArriveDuringTheNextAttemptWhichIsLost) {
  Player player("gamer");
  EnterThePracticeGame(player);
  player.Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Error, .Status = 503});
  player.Tap("Practice/Win");
  player.WaitFor("WinScreen/NotSaved");
  player.Tap("WinScreen/Continue");
  // The next attempt has to be under way before the servers are repaired, or the report could
  // still reach the screen of the win.
  player.WaitUntilGone("WinScreen/Exit");
  player.Servers().Repair();
  Await(player.Game(), The<api::WinReports>().WhenTold(5));
  // A lost attempt brings no reward, so the one that appears in the town can only be that of the
  // earlier win.
  player.Tap("Practice/Lose");
  player.Tap("FailScreen/Exit");
  player.WaitFor("RewardObtain");
  WaitForTheTown(player);
  player.CheckUp();
  player.Game().TakeErrors();
}

}  // namespace journeys
