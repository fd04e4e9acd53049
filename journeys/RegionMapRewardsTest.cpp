/*
 * Runs the claim of rewards on the region map, cuts it short at several moments, and opens the
 * hint that explains a reward. Claim puts two rewards where the claim screen finds them and then
 * changes the state, so the tests need no menu that grants something. It has to be called from the
 * main screen, which the tests wait for first.
 */
#include "engine/draw/Stage.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

using core::graph::StateMachine;

// As a menu does once the backend has granted it.
void Claim(const api::RewardData& common, const api::RewardData& bonus) {
  auto& staged = The<legacy::RewardScreenStatics>();
  // Both rewards are put in place before the state changes, since the change itself passes on
  // nothing but a name.
  staged.CommonReward = common;
  staged.GlintraReward = bonus;
  StateMachine::ChangeState("main_to_claim");
}

}  // namespace

TEST(RegionMapRewards, OpenOneByOneAndFlyToCountersThatAgreeWithTheBackend) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.Wait(1s);
  legacy::LockResourcesCount();
  int coins = player.Servers().State()["Wallet"]["Coins"];
  // The claim below stages 200 and 50, so the backend's wallet is raised by their sum of 250 to
  // agree with what flies to the counters.
  player.Servers().Change({{"Wallet", {{"Coins", coins + 250}}}});

  Claim({.Experience = 3, .Resources = 200, .Match3Items = {{api::RewardType::Hook}}}, {.Resources = 50});
  The<Stage>().DrawsFrames = true;
  // Sixteen steps of 0.6s picture 9.6s of the claim, as claim-00 to claim-15.
  for (int i = 0; i < 16; ++i) {
    player.Wait(0.6s);
    player.Picture(fmt::format("region-map/claim-{:02}", i));
  }
  WaitForState(player, "main_screen_idle");
  player.Picture("region-map/claimed");
}

TEST(RegionMapRewards, LeaveNothingBehindWhenTheTownEndsInTheMiddleOfAClaim) {
  Player player("settler", {.IsRegionMap = true});
  // A capsule shakes, the menu comes, the reward flies, and the menu leaves.
  for (auto moment : {1.0s, 2.1s, 2.6s, 3.8s}) {
    WaitForTheRegionMap(player);
    WaitForState(player, "main_screen_idle");
    Claim({.Resources = 50}, {});
    player.Wait(moment);
    // Nothing is checked outright here. What an interrupted claim left behind would show when the
    // town loads again, or when the next round waits for the main screen and claims anew.
    ReloadTheRegionMap(player);
  }
}

TEST(RegionMapRewards, AreExplainedWhereTheyAreTapped) {
  Player player("settler", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  player.Tap("MainMenu/Games/Face");
  player.WaitFor("Games/Match3");
  player.Drag("Games/List", {0, 120});
  player.Wait(0.5s);
  player.Picture("region-map/boosts");
  player.Tap("Boosts/Capsule");
  The<Stage>().DrawsFrames = true;
  player.Wait(1s);
  EXPECT_EQ(player.Read("RewardHint/Title"), "Brush");
  EXPECT_FALSE(player.SeesNow("MainMenu/Resources"));
  player.Picture("region-map/hint");
  player.Tap("RewardHint/Primary");
  // The hint hides the resources, so it has to be gone before they are looked for.
  player.WaitUntilGone("RewardHint");
  EXPECT_TRUE(player.Sees("Boosts/Capsule"));
  EXPECT_TRUE(player.Sees("MainMenu/Resources"));
  player.Tap("CloseButton/Face");
  player.WaitFor("MainMenu/Games/Face");
}

}  // namespace journeys
