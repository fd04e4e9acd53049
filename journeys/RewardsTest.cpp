/*
 * Follows rewards from being earned to being counted: those of a level, a promocode's life, energy
 * that returns with time, and the room the counters have for large numbers. The tests change the
 * player's state on the servers, act through the screen and then read the counters there. Many
 * waits are fractions of a second, chosen to catch an animation under way, so a change to the
 * timing of the effects changes the pictures.
 */
#include "engine/device/Machine.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {
namespace {

TEST(LevelRewards, AreEarnedByBuildingLookedIntoClaimedAndFlyToTheirCounters) {
  Player player("new");
  player.Tap("Hud/Player");
  EXPECT_TRUE(player.Sees(Text("Waiting for you at level 2")));
  // At the first level the reward is only announced, and there is nothing to claim yet.
  EXPECT_FALSE(player.SeesNow("Profile/Claim"));
  player.Wait(1s);
  player.Picture("profile/next-reward");
  player.Drag("Profile/Career", {0, -500});
  // The drag closes the sheet. It has to be gone before the shop is opened.
  player.WaitUntilGone("Profile");

  // The meadows cost 200 coins, and bring all that the next level takes.
  OpenOffer(player, 1);
  player.Tap("ShopCards/Buy");
  player.WaitFor("MapEditing/PickSpot/Header");
  player.Wait(1s);
  player.Tap("DistrictSpots/Spot_0_1");
  ConfirmPlace(player);
  player.WaitFor("RewardFx/Amount");
  // Short enough to catch the experience while it is still being shown; the new level has its
  // picture 0.6 seconds later.
  player.Wait(0.35s);
  player.Picture("rewards/experience");
  EXPECT_TRUE(player.Sees(Text("2").In("Hud/Player")));
  EXPECT_TRUE(player.Sees("Hud/Player/Star"));
  player.Wait(0.6s);
  player.Picture("hud/new-level");

  player.Tap("Hud/Player");
  player.WaitFor(Text("Reward for level 2"));
  player.Wait(1s);
  player.Picture("profile/reward");
  player.Tap("Profile/Capsule");
  EXPECT_EQ(player.Read("RewardInfo/Header"), "Energy");
  player.Picture("rewards/hint");
  player.Drag("RewardInfo/Container", {0, -400});

  player.Tap("Profile/Claim");
  player.WaitFor("RewardObtain");
  player.Wait(0.9s);
  player.Picture("rewards/obtain");
  // Together with the 0.9 seconds above this is 1.55 seconds after the reward appeared, when it is
  // on its way to the counters.
  player.Wait(0.65s);
  player.Picture("rewards/flight");
  EXPECT_TRUE(player.Sees(Text("Waiting for you at level 3")));
  player.Drag("Profile/Career", {0, -500});
  EXPECT_EQ(player.Read("Hud/Coins"), "350");
  EXPECT_EQ(player.Read("Hud/Energy"), "110");
  // The star stood for the unclaimed reward, so it goes with the claim.
  EXPECT_FALSE(player.SeesNow("Hud/Player/Star"));
}

TEST(LevelRewards, AClaimThatFailsGivesNothingAndCanBeMadeAgain) {
  Player player("new");
  player.Servers().Change({{"Career", {{"Experience", 60}}}, {"Account", {{"HasGlintra", true}}}});
  // Both errors are announced before the fault that provokes them.
  player.ExpectError("parse response error");
  player.ExpectError("level-up/2/reward");
  // An answer does come, but one that can't be parsed, so the game can't tell from it what was
  // given.
  player.Servers().Break({.Route = "v1/level-up/2/reward", .How = Fault::Kind::Garbage});
  player.Tap("Hud/Player");
  player.Tap("Profile/Claim");
  player.Wait(2s);
  EXPECT_FALSE(player.SeesNow("RewardObtain"));

  player.Servers().Repair();
  player.Tap("Profile/Claim");
  player.WaitFor("RewardObtain");
  // Leaving in mid-flight loses nothing, and doubles nothing.
  player.LeaveFor(5s);
  EXPECT_TRUE(player.Sees(Text("Waiting for you at level 3")));
  player.Drag("Profile/Career", {0, -500});
  // Compared as an exact sum, so a reward lost by leaving, or given twice on the return, would
  // show here.
  EXPECT_EQ(player.Read("Hud/Coins"), "600");
}

TEST(Promocode, IsWonCopiedWarnedOfAndExpires) {
  Player player("new");
  // Rewards up to level 4 count as claimed, so the claim below is of a later one, and that one
  // brings the code.
  player.Servers().Change({{"Career", {{"Experience", 600}, {"ClaimedUpTo", 4}}}, {"Account", {{"HasGlintra", true}}}});
  player.Tap("Hud/Player");
  player.Tap("Profile/Promocodes");
  // No code is there at first, so the one copied later must come from the claim.
  player.WaitFor("PromocodesSheet/Empty");
  player.Wait(1s);
  player.Picture("promocodes/none");
  player.Drag("PromocodesSheet/Halo", {0, -400});
  player.Tap("Profile/Claim");
  player.WaitFor("RewardObtain");
  player.Wait(1.2s);
  player.Picture("rewards/four");
  player.Drag("Profile/Career", {0, -500});

  player.Tap("Hud/Promocodes/Button");
  player.Tap("Ticket/Copy");
  // The clipboard is compared with the code the servers keep, not with what the ticket shows.
  EXPECT_EQ(player.Servers().State()["Promocodes"]["Codes"][0]["Code"], The<Machine>().Clipboard());
  player.Wait(0.3s);
  player.Picture("promocodes/active");

  // Six days later the code is still valid and warned of. The next restart adds two days, and on
  // the eighth it has expired.
  player.Restart(6 * 24h);
  EXPECT_TRUE(player.Sees("Hud/Daily/Promocode/Words"));
  player.Wait(0.5s);
  player.Picture("hud/daily");

  player.Restart(2 * 24h);
  player.Tap("Hud/Player");
  player.Tap("Profile/Promocodes");
  EXPECT_THAT(player.Read("Ticket/Date"), testing::StartsWith("Expired"));
  EXPECT_FALSE(player.SeesNow("Ticket/Copy"));
}

TEST(Energy, ReturnsWhileThePlayerWatchesAndWhileTheyAreAway) {
  Player player("settler");
  EXPECT_EQ(player.Read("Hud/Energy"), "42");
  EXPECT_TRUE(player.Sees("Hud/Timer"));
  player.Picture("hud/settler");
  player.WaitFor(Text("01:50"));

  // The game is left with 1:50 on the timer and 42 points. The absence must bring four, making 46,
  // and the fifth comes while the player is watching again.
  player.LeaveFor(9min + 45s);
  player.WaitUntil("four points have returned", [&] { return player.SeesNow(Text("46")); });
  EXPECT_TRUE(player.Sees(Text("47")));

  player.Restart(2h);
  // Two hours fill the energy up, and with nothing left to wait for the timer is gone.
  EXPECT_EQ(player.Read("Hud/Energy"), "100");
  EXPECT_FALSE(player.SeesNow("Hud/Timer"));
}

TEST(Hud, HasRoomForARichPlayerOnEveryScreen) {
  for (auto [width, height, language] : {std::tuple{320, 568, "kk"}, {360, 840, "ru"}, {768, 1024, "en"}}) {
    Player player("new", {.Language = language, .Screen = {width, height}});
    player.Servers().Change({{"Wallet", {{"Coins", 987'654}, {"Birds", 8765}, {"Fish", 9876}}}});
    player.Servers().Change(
        {{"Career", {{"Experience", 52'000}, {"ClaimedUpTo", 24}}}, {"Account", {{"HasGlintra", true}}}});
    // Large amounts are cut and not rounded: 9876 shows as 9,8k, where rounding would give 9,9k.
    EXPECT_EQ(player.Read("Hud/Fish"), "9,8k");
    EXPECT_TRUE(player.Sees("BubbleViewRace")) << "No button lies over it";
    player.Picture(fmt::format("hud/mayor-{}", width));
    player.Tap("Hud/Player");
    player.WaitFor("Profile/Claim");
    player.Wait(1s);
    player.Picture(fmt::format("profile/mayor-{}", width));
  }
}

}  // namespace
}  // namespace journeys
