#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/minigames/flick/bot/Swipe.h"
#include "game/minigames/flick/food/FoodItem.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

using minigames::flick::FoodItem;
using minigames::flick::Solution;

TEST(FlickGroceries, BeginAtTheBagOnTheMapAndPayForALevel) {
  Player player("gamer");
  int coins = Owned(player, "Coins");
  WaitForTheTown(player);
  GoTo(player, {-15, 0, 9});
  player.WaitFor("BubbleViewGroceries");
  player.Picture("flick/place");
  player.Tap("[GroceryBag]_collider");

  // The help comes by itself, once.
  player.WaitFor("Help/Continue");
  player.Wait(0.5s);
  player.Picture("flick/help");
  player.Tap("Help/Continue");
  player.WaitFor("QuitButton/Content");
  player.Wait(1s);
  player.Picture("flick/start");

  // The prepared player is at this one.
  auto solution = The<Assets>().Load<Solution>("levels/flick/12");
  auto foods = The<World>().FindAll<FoodItem>();
  auto& game = player.Game();
  for (auto& swipe : solution->Swipes) {
    Vec2 finger = Camera::Main()->WorldToScreen(foods.at(size_t(swipe.Food))->GetTransform().Position());
    game.Press(finger);
    game.Move(finger + swipe.Way);
    game.Release();
    player.Wait(0.35s);
    player.Picture(fmt::format("flick/flight{}", swipe.Food));
    player.Wait(1.5s);
  }
  player.WaitFor("WinScreen/Exit");
  player.Picture("flick/won");
  player.Tap("WinScreen/Exit");
  WaitForTheTown(player);
  EXPECT_GT(Owned(player, "Coins"), coins);
}

}  // namespace journeys
