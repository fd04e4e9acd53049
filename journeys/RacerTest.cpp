/*
 * Plays a whole race from the car on the map to the win screen, with a RacerFinger steering in
 * place of a player, and then brings the reward home.
 */
#include "engine/scene/World.h"
#include "game/minigames/racer/bot/RacerFinger.h"
#include "journeys/player/Arcade.h"

namespace journeys {

TEST(RacerJourney, BeginsAtItsCarOnTheMapAndBringsARewardHome) {
  using namespace minigames::racer;
  Player player("gamer");
  ArcadeVisit visit(player, {"racer", "RaceCar", "BubbleViewRace", "DrawToStart/Words"});

  auto finger = New<RacerFinger>(The<World>().Find<LevelDescription>());
  // Only the win screen ends this loop; there is no limit on frames.
  for (int frame = 0; !player.SeesNow("WinScreen/Exit"); ++frame) {
    finger->Move();
    player.Frame(1s / 40.0f);
    // Pictures are taken at frames 120, 520, 920 and so on, which is after about 3, 13 and 23
    // seconds, and are named race0, race1, race2.
    if (frame % 400 == 120) visit.Picture(fmt::format("race{}", frame / 400));
  }
  finger->Dispose();
  visit.BringTheRewardHome();
}

}  // namespace journeys
