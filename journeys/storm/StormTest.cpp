/*
 * Sends prepared players through short storms with fixed seeds, leaving the checks to LiveThrough,
 * and steers one storm over real sockets by hand.
 */
#include "journeys/storm/Storm.h"

namespace journeys {

// `./storm 7` plays others, and longer ones ten times as fast as here.
TEST(Storm, LeavesNothingBehindForASettler) {
  LiveThrough({.Seed = 1, .Length = 30s, .Sunbath = 15s, .Who = "settler"});
}
TEST(Storm, LeavesNothingBehindForAMayor) { LiveThrough({.Seed = 2, .Length = 30s, .Sunbath = 15s, .Who = "mayor"}); }
TEST(Storm, LeavesNothingBehindInTheArcade) {
  LiveThrough({.Seed = 3, .Length = 60s, .Sunbath = 15s, .Who = "gamer", .What = Storm::Doings::Arcade});
}

TEST(Storm, AlsoBlowsOverRealSockets) {
  Player player("settler", {.Over = Wire::Sockets});
  auto& weather = player.Servers().Weather();
  weather.BeginStorm(3);
  // Clearing up sooner could end the storm before it had held anything back.
  player.WaitUntil("an answer is late", [&] { return !weather.UnderWay().empty(); });
  player.WaitUntil("there is a town or an error",
                   [&] { return player.SeesNow("Hud/Shop") || player.SeesNow("Host/Error"); });
  weather.ClearUp();
  // Either outcome will do, but the error screen has to be tapped away before the town can come.
  if (player.SeesNow("Host/Error")) player.Tap("Host/Error/Button");
  player.WaitFor("Hud/Shop");
  player.Game().TakeErrors();
}

}  // namespace journeys
