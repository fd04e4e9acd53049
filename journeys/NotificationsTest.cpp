/*
 * Checks that the notification socket is opened again after a pause and after an outage, and stays
 * closed after a logout.
 */
#include "engine/host/Application.h"
#include "journeys/player/Player.h"

namespace journeys {

TEST(Notifications, TheSocketComesBackAfterAPauseOrAnOutageButNotAfterALogout) {
  Player player("settler");
  auto socketsAfter = [&](Seconds time) {
    player.Wait(time);
    // Status 101 is the accepted switch to a WebSocket, so failed attempts during an outage are
    // not counted.
    return std::ranges::count_if(player.Servers().Requests().With("/notifications"),
                                 [](auto& line) { return line.find("-> 101") != std::string::npos; });
  };
  auto outage = [&] {
    player.Servers().Kill();
    player.Wait(2s);
    player.Servers().Revive();
  };
  player.WaitForTheGame();
  EXPECT_EQ(socketsAfter(1s), 1);

  The<Application>().SetPaused(true);
  The<Application>().SetPaused(false);
  EXPECT_EQ(socketsAfter(3s), 2);

  outage();
  EXPECT_EQ(socketsAfter(3s), 3);

  player.Host().ForceLogout();
  outage();
  EXPECT_EQ(socketsAfter(31s), 3);
}

}  // namespace journeys
