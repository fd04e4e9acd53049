/*
 * Goes through the user menu of the region map, the sheets that open from it and the card of a
 * building. Three tests enter through OpenTheUserMenu, while the last drives the state machine
 * itself. Changes to the servers are made before the map is waited for, so that the menu opens
 * with them. Much of the checking lies in the waits: a sheet that does not open or close stops the
 * test there, and pictures record the looks.
 */
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/account/ProductScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/products/BuildingView.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

void OpenTheUserMenu(Player& player) {
  WaitForTheRegionMap(player);
  player.Tap("MainMenu/User/Face");
  // The level on the track is the sign that the menu has its content. The second after it lets the
  // menu come to rest before pictures and taps.
  player.WaitFor("UserMenu/Track/Level");
  player.Wait(1s);
}

}  // namespace

TEST(RegionMapAccount, ALevelIsClaimedAndTheTrackGoesOn) {
  Player player("settler", {.IsRegionMap = true});
  // With levels claimed only up to 8 and this much experience, there is one left to claim, which
  // the claim button below depends on.
  player.Servers().Change({{"Career", {{"Experience", 2700}, {"ClaimedUpTo", 8}}}});
  OpenTheUserMenu(player);
  player.Picture("region-map/user-menu");
  player.Tap("UserMenu/Rewards/Claim");
  // The button has to go first. The track is there before the claim too, so waiting for it alone
  // could end on the old content.
  player.WaitUntilGone("UserMenu/Rewards/Claim");
  player.WaitFor("UserMenu/Track/Level");
  player.Wait(2s);
  player.Picture("region-map/user-menu-claimed");

  // Sound and language are further along the sheet, so it has to be dragged before they can be
  // tapped.
  player.Drag("UserMenu/Scroll", {0, 400});
  player.Wait(1s);
  player.Picture("region-map/user-menu-settings");
  player.Tap("UserMenu/Sound");
  player.Tap("UserMenu/Language");
  player.WaitFor("LocalePopup/English");
  player.Wait(1s);
  // The list of languages is closed without a choice, so the rest of the test goes on in the same
  // language.
  player.Tap("LocalePopup/Close");
  player.Tap("UserMenu/Close");
  player.WaitFor("MainMenu/User");

  player.Restart();
  WaitForTheRegionMap(player);
  // Read after a restart, so the tap on the sound must have been stored and not merely have
  // silenced the running game.
  EXPECT_TRUE(The<Sounds>().IsMuted());
}

TEST(RegionMapAccount, SubscribersHaveMoreOfEachLevelAndPromoCodes) {
  Player player("mayor", {.IsRegionMap = true});
  player.Servers().Change(
      {{"Promocodes",
        {{"Codes",
          {{{"Service", "TRADORY"}, {"Code", "TOWN-ACE"}, {"Expires", "2025-06-01T00:00:00Z"}},
           {{"Service", "PANTRIX"}, {"Code", "TOWN-FUN"}, {"Expires", "2025-06-20T00:00:00Z"}}}}}}});
  OpenTheUserMenu(player);
  player.Picture("region-map/user-menu-subscriber");
  player.Drag("UserMenu/Scroll", {0, 400});
  player.Tap("UserMenu/Promocodes");
  // Only the second code is waited for; the first is left to the picture.
  player.WaitFor(Text("TOWN-FUN"));
  player.Wait(1s);
  player.Picture("region-map/promocodes");
  player.Tap("PromoCodes/Close");
  player.WaitFor("MainMenu/User");
}

TEST(RegionMapAccount, RewardsAreExplainedAndPartnersAreListed) {
  Player player("settler", {.IsRegionMap = true});
  OpenTheUserMenu(player);
  player.Tap("UserMenu/Rewards/Capsule/Glass");
  player.Tap("RewardHint/Primary");
  player.WaitUntilGone("RewardHint");
  // Closing the hint must leave the menu open beneath it.
  EXPECT_TRUE(player.Sees("UserMenu/Track/Level"));
  EXPECT_FALSE(player.SeesNow("CloseButton/Plate")) << "a sheet has a cross of its own";
  player.Tap("UserMenu/AllPartners");
  player.WaitFor("Partners/List");
  player.Wait(1s);
  player.Picture("region-map/user-to-partners");
  player.Tap("Partners/Close");
  // The partners were opened from the user menu, but closing them is expected to end at the main
  // menu of the map.
  player.WaitFor("MainMenu/User");
}

TEST(RegionMapAccount, ATappedBuildingHasACard) {
  Player player("settler", {.IsRegionMap = true});
  using core::graph::StateMachine;
  WaitForTheRegionMap(player);
  // The state is changed by hand below, so the map first has to have come to rest in its idle
  // state.
  WaitForState(player, "main_screen_idle");
  auto building = The<World>().Find<legacy::BuildingView>();
  auto card = legacy::TheScreen<legacy::ProductScreenUI>();
  // Stands in for a finger on the building. The product is set before the state changes, as the
  // card needs to know what to show when it opens.
  card->LastClickedProduct = {.Meta = building->MetaData};
  StateMachine::ChangeState("product_screen_show");
  player.WaitFor("Product/Card");
  player.Wait(2s);
  player.Picture("region-map/product");
  player.Tap("CloseButton/Plate");
  player.WaitFor("MainMenu/User");
}

}  // namespace journeys
