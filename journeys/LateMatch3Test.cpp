// What a player expects of a level on a slow line.
#include "journeys/player/Games.h"
#include "journeys/player/Player.h"

namespace journeys {

namespace {

void EnterTheFirstLevel(Player& player) {
  player.Tap("Hud/MiniGames/Button");
  StartMatch3(player);
  player.WaitFor(Text("Try it"));
}

void WinAtOnce(Player& player) { WaitForTheBoard(player)->End(true); }

}  // namespace

// The refused report has the token renewed and the game begun anew, and nobody reports the win again.
TEST(LateMatch3, DISABLED_AWinCountsThoughTheTokenHasExpiredMeanwhile) {
  Player player("new");
  EnterTheFirstLevel(player);
  player.Servers().ExpireToken();
  WinAtOnce(player);
  player.Wait(10s);
  player.Game().TakeErrors();
  EXPECT_EQ(player.Servers().State()["Match3"]["Level"], 2);
}

}  // namespace journeys
