/*
 * Enters the flick game from the map and plays the level by repeating the swipes of its stored
 * solution as real finger movements, then takes the reward home. ArcadeVisit handles the way in
 * and out.
 */
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/minigames/flick/bot/Swipe.h"
#include "game/minigames/flick/food/FoodItem.h"
#include "journeys/player/Arcade.h"

namespace journeys {

using minigames::flick::FoodItem;
using minigames::flick::Solution;

TEST(FlickGroceries, BeginAtTheBagOnTheMapAndPayForALevel) {
  Player player("gamer");
  ArcadeVisit visit(player, {"flick", "GroceryBag", "BubbleViewGroceries", "QuitButton/Content"});

  // The prepared player is at this one.
  auto solution = The<Assets>().Load<Solution>("levels/flick/12");
  auto foods = The<World>().FindAll<FoodItem>();
  auto& game = player.Game();
  for (auto& swipe : solution->Swipes) {
    // The place on screen is worked out anew before each swipe, while the index refers to the list
    // taken before the first one.
    Vec2 finger = Camera::Main()->WorldToScreen(foods.at(size_t(swipe.Food))->GetTransform().Position());
    game.Press(finger);
    game.Move(finger + swipe.Way);
    game.Release();
    player.Wait(0.35s);
    visit.Picture(fmt::format("flight{}", swipe.Food));
    player.Wait(1.5s);
  }
  visit.BringTheRewardHome();
}

}  // namespace journeys
