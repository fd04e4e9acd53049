/*
 * Taps people who carry presents, and a snowman, on the region map, and checks what comes of it by
 * the coins owned and by the reward requests that reach the servers. Both tests wait for the idle
 * main screen and then point the camera at their target, since a tap needs it on the screen. The
 * taps run in loops that end as soon as the result is there and give up after a set number, so a
 * present that never comes fails a check instead of hanging the test.
 */
#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "game/legacy/bubbles/CharacterBubbleTarget.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/snowman/SnowManEntity.h"
#include "game/legacy/snowman/SnowManView.h"
#include "journeys/player/RegionMap.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

using legacy::CharacterBubbleTarget;
using legacy::FocusControl;

// Those who carry a present.
std::vector<Ref<CharacterBubbleTarget>> FindCarriers() {
  // A present shows in an enabled collider, so everybody without one is dropped. The search is
  // made anew at each call, which matters as presents are used up.
  auto people = The<World>().FindAll<CharacterBubbleTarget>();
  std::erase_if(people, [](const Ref<CharacterBubbleTarget>& person) {
    return !person->Owner().GetComponent<Collider>()->IsEnabled();
  });
  return people;
}

// They walk on, so a finger has to follow them.
void TapBubble(Player& player, const Ref<CharacterBubbleTarget>& person) {
  The<FocusControl>().FocusOnSpot(person, 240, 0.3f, {6, 0, 6});
  player.Wait(600ms);
  player.Picture("region-map/present-before-tap");
  // Read after the wait and not before, as the person has walked on meanwhile. The point lies 3
  // units above the person, where the bubble is.
  auto bubble = person->GetTransform().Position() + Vec3(0, 3, 0);
  player.Game().Tap(Vec2(Camera::Main()->WorldToScreen(bubble)));
  // Runs a frame so that the game takes in the tap before the caller looks at the result.
  player.Frame();
}

}  // namespace

TEST(RegionMapAttractions, SomeOfThePresentsThatPeopleCarryHaveCoinsInThem) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.WaitUntil("people carry presents", [] { return FindCarriers().size() == 3; });
  player.Wait(1s);
  player.Picture("region-map/presents");

  int before = Owned(player, "Coins");
  // Not every present has coins, so up to five are tried. The loop stops at the first change,
  // which is why the sum must grow by 15 exactly once.
  for (int tap = 1; tap <= 5 && Owned(player, "Coins") == before; ++tap) {
    TapBubble(player, FindCarriers().at(0));
    player.Wait(400ms);
    player.Picture(fmt::format("region-map/present-{}", tap));
  }
  EXPECT_EQ(Owned(player, "Coins"), before + 15);
  player.Wait(3s);
  player.Picture("region-map/present-found");
  // What is owned is checked at once, but the number on the screen only 3 seconds later, when it
  // has had time to catch up.
  EXPECT_EQ(CoinsShown(player), before + 15);
}

TEST(RegionMapAttractions, TheSnowmanPlaysGivesAPresentAndThenTalks) {
  Player player("settler", {.IsRegionMap = true});
  // Must be off before the map loads, as this toggle would hide the snowman.
  player.Servers().Change({{"Experiments", {{"Toggles", {{"toggle-snow-man-hide", false}}}}}});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  auto snowman = The<World>().Find<legacy::SnowManView>();
  The<FocusControl>().FocusOnSpot(snowman, 200, 0.3f, {6, 0, 6});
  player.Wait(1s);
  player.Picture("region-map/snowman");

  // He has three at a time, each after a few taps.
  for (int present = 1; present <= 3; ++present) {
    // The requests add up over the whole test, so the second present is given when the count is 2,
    // not 1.
    auto hasGiven = [&] { return player.Servers().Requests().Count("new-year-24/reward") == present; };
    // Counting from 0 up to and including the maximum allows one tap more than MaxTapCount. The
    // condition is looked at before each tap, so no tap follows the present.
    for (int tap = 0; tap <= legacy::SnowManEntity::MaxTapCount && !hasGiven(); ++tap) {
      player.Tap("Snowman");
      player.Wait(250ms);
      if (present == 1 && tap < 4) player.Picture(fmt::format("region-map/snowman-tap-{}", tap));
    }
    // Stops the test here, as without a present the claim state below would not come.
    ASSERT_TRUE(hasGiven());
    player.Wait(600ms);
    player.Picture("region-map/snowman-gives");
    // Giving a present leads away from the idle state and back. Both are waited for in this order,
    // as the idle state from before the claim could otherwise be taken for the return.
    WaitForState(player, "main_to_claim");
    WaitForState(player, "main_screen_idle");
    player.Wait(1.5s);
  }
  // With three presents given, further taps have to make him speak. The same limit applies, and
  // the check after the loop reads what he says.
  for (int tap = 0; tap <= legacy::SnowManEntity::MaxTapCount && !player.SeesNow("Snowman/Speech/Bubble"); ++tap) {
    player.Tap("Snowman");
    player.Wait(250ms);
  }
  player.Wait(400ms);
  player.Picture("region-map/snowman-talks");
  EXPECT_NE(player.Read("Snowman/Speech/Bubble"), "");
  // Still 3, so the taps that made him talk brought no fourth present.
  EXPECT_EQ(player.Servers().Requests().Count("new-year-24/reward"), 3);
}

}  // namespace journeys
