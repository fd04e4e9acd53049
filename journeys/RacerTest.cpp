#include "engine/input/Input.h"
#include "game/minigames/racer/wheels/Sketches.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

TEST(RacerJourney, BeginsAtItsCarOnTheMapWithTheFirstLineAndLeadsHome) {
  Player player("gamer");
  WaitForTheTown(player);
  GoTo(player, {-6.9f, 0, -15});
  player.WaitFor("BubbleViewRace");
  player.Picture("racer/place");
  player.Tap("[RaceCar]_collider");

  // The help comes by itself, once.
  player.WaitFor("Help/Continue");
  player.Wait(0.5s);
  player.Picture("racer/help");
  player.Tap("Help/Continue");
  player.WaitFor("DrawToStart/Words");
  player.Wait(0.8s);
  player.Picture("racer/start");

  auto& finger = The<Input>();
  for (bool isFirst = true; Vec2 point : StrokeOf(minigames::racer::Sketch::Circle)) {
    Vec2 place = Vec2(187, 152) + point;
    std::exchange(isFirst, false) ? finger.Press(0, place) : finger.Move(0, place);
    player.Frame();
  }
  finger.Release(0);
  player.WaitUntilGone("DrawToStart/Words");
  player.Wait(3s);
  player.Picture("racer/game");

  player.Tap("QuitButton/Content");
  player.Tap("QuitDialogue/Confirm");
  WaitForTheTown(player);
}

}  // namespace journeys
