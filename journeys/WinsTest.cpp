// What a player has won counts, whatever happens to the line, the token or the game.
#include "journeys/player/Arcade.h"
#include "journeys/player/Games.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

struct Game {
  const char* Name;
  void (*Enter)(Player&);
  // Ends with the game's own word that the level is won.
  void (*Win)(Player&);
  void (*GoHome)(Player&);
  // The number of the next level, in the backend's state.
  const char* Level;
};

const Game Games[] = {
    {"match-three",
     [](Player& player) {
       player.Tap("Hud/MiniGames/Button");
       StartMatch3(player);
       player.WaitFor(Text("Try it"));
     },
     [](Player& player) { WaitForTheBoard(player)->End(true); },
     [](Player& player) {
       player.Tap("WinScreen/Quit");
       player.Tap("BackButton/Button");
     },
     "/Match3/Level"},
    {"an arcade game",
     [](Player& player) {
       EnterThePracticeGame(player);
       player.WaitFor("Practice/Win");
     },
     [](Player& player) { player.Tap("Practice/Win"); }, [](Player& player) { player.Tap("WinScreen/Exit"); },
     "/ArcadeGames/Progress/stack/Level"},
};

int LevelOf(Player& player, const Game& game) { return player.Servers().State().at(Json::json_pointer(game.Level)); }

// Can pay for a level of any game, and has nothing that the first board would explain.
std::unique_ptr<Player> Anybody() {
  auto player = std::make_unique<Player>("gamer");
  player->Servers().Change(
      {{"Energy", {{"Amount", 50}}}, {"Match3", {{"Level", 1}}}, {"Belongings", {{"Erasers", 0}, {"Hooks", 0}}}});
  return player;
}

}  // namespace

// The refused report has the token renewed and the game begun anew.
TEST(Wins, CountThoughTheTokenHasExpiredDuringTheLevel) {
  for (auto& game : Games) {
    SCOPED_TRACE(game.Name);
    auto player = Anybody();
    game.Enter(*player);
    int level = LevelOf(*player, game);
    player->Servers().ExpireToken();
    game.Win(*player);
    WaitForTheTown(*player);
    EXPECT_EQ(LevelOf(*player, game), level + 1);
    EXPECT_EQ(player->CountRequests("SHOW_ERROR"), 0);
    player->Game().TakeErrors();
  }
}

// They tap away the screen that says so, and go home. The town is to show what the backend has.
TEST(Wins, CountThoughNoAnswerComesForALongTime) {
  for (auto& game : Games) {
    SCOPED_TRACE(game.Name);
    auto player = Anybody();
    game.Enter(*player);
    int level = LevelOf(*player, game);
    player->Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Error, .Status = 503});
    game.Win(*player);
    player->WaitFor("WinScreen/NotSaved");
    game.GoHome(*player);
    WaitForTheTown(*player);
    EXPECT_EQ(LevelOf(*player, game), level);
    player->Servers().Repair();
    player->Wait(20s);
    EXPECT_EQ(LevelOf(*player, game), level + 1);
    player->CheckUp();
    player->Game().TakeErrors();
  }
}

TEST(Wins, CountThoughTheGameEndsBeforeTheyAreTold) {
  for (auto& game : Games) {
    SCOPED_TRACE(game.Name);
    auto player = Anybody();
    game.Enter(*player);
    int level = LevelOf(*player, game);
    player->Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Silence});
    game.Win(*player);
    player->Wait(0.5s);
    player->Crash(1h);
    player->Servers().Repair();
    WaitForTheTown(*player);
    EXPECT_EQ(LevelOf(*player, game), level + 1);
    player->Game().TakeErrors();
  }
}

}  // namespace journeys
