#include "journeys/player/Player.h"

namespace journeys {

TEST(MiniGames, FromTheHudToTheBoardAndBack) {
  Player player("new");
  player.Tap("Hud/MiniGames/Button");
  player.Tap("Games/Match3/Play");
  player.WaitFor("PlayDialogue/Play");
  player.Wait(0.3s);
  player.Picture("games/dialogue");
  player.Tap("PlayDialogue/Play");
  player.WaitFor(Text("Let's try"));
  player.Wait(1s);
  player.Picture("games/board");
  player.Tap(Text("Let's try"));
  player.Tap("Panels/Close");
  EXPECT_EQ(player.Read("Games/Level/Number"), "1");
  EXPECT_EQ(player.Read("ScreenEnergy/Energy"), "90");
  player.Picture("games/sheet");
}

}  // namespace journeys
