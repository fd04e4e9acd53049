#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/minigames/rhythm/bot/Thumb.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

TEST(RhythmJourney, BeginsAtTheGramophoneOnTheMapAndBringsTheRewardOfASongHome) {
  Player player("gamer");
  int coins = Owned(player, "Coins");
  WaitForTheTown(player);
  GoTo(player, {-12.5f, 0, 15});
  player.WaitFor("BubbleViewDance");
  player.Picture("rhythm/place");
  player.Tap("[Gramophone]_collider");

  // The help comes by itself, once.
  player.WaitFor("Help/Continue");
  player.Wait(0.5s);
  player.Picture("rhythm/help");
  player.Tap("Help/Continue");
  player.WaitFor("SlideHint/Finger");
  player.Wait(0.5s);
  player.Picture("rhythm/start");

  minigames::rhythm::Thumb thumb;
  The<Input>().Press(0, thumb.Steer());
  int frames = 0;
  while (!player.SeesNow("WinScreen/Exit")) {
    player.Frame(1s / 40.0f);
    if (++frames == 500) player.Picture("rhythm/game");
    if (The<World>().Find<minigames::rhythm::NoteLisener>()) The<Input>().Move(0, thumb.Steer());
  }
  The<Input>().Release(0);
  player.Wait(1s);
  player.Picture("rhythm/won");
  int reward = std::stoi(player.Read("WinScreen/Reward/Won"));
  EXPECT_GT(reward, 0);
  player.Tap("WinScreen/Exit");
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(coins + reward));
}

}  // namespace journeys
