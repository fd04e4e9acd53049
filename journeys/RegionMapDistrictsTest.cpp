#include "engine/draw/Stage.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/districts/TerminalView.h"
#include "journeys/player/RegionMap.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

size_t StarsShown() { return Target("DistrictStar/Star").FindAll().size(); }

void ArriveAtTheTerminal(Player& player) {
  WaitForTheRegionMap(player);
  WaitForState(player, "main_screen_idle");
  player.WaitUntil("the regions have rewards", [] { return StarsShown() > 0; });
  The<legacy::FocusControl>().FocusOnSpot(&Target("CENTER/Terminal").FindAll().at(0)->GetTransform(), 260, 0.3f);
  player.Wait(2s);
}

}  // namespace

TEST(RegionMapDistricts, TheStarOverATerminalGivesWhatTheRegionHasEarned) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAtTheTerminal(player);
  player.Picture("region-map/terminal");
  int before = Owned(player, "Coins");
  size_t stars = StarsShown();
  player.Tap("DistrictStar");
  The<Stage>().DrawsFrames = true;
  player.Wait(0.7s);
  player.Picture("region-map/terminal-claimed");
  player.Wait(3s);
  EXPECT_GT(Owned(player, "Coins"), before);
  EXPECT_EQ(CoinsShown(player), Owned(player, "Coins"));
  EXPECT_EQ(StarsShown(), stars - 1);
}

TEST(RegionMapDistricts, ATerminalLeadsToTheCardsWhereRewardsAreClaimedOneAfterTheOther) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAtTheTerminal(player);
  int before = Owned(player, "Coins");
  The<Stage>().DrawsFrames = true;
  player.Tap("CENTER/Terminal");
  WaitForState(player, "districts_idle");
  player.Wait(0.5s);
  player.Picture("region-map/districts");
  // The reward comes while the player reads on.
  player.Servers().Break({.Route = "v2/CENTER/mining/claim", .How = Fault::Kind::Slow, .Seconds = 1, .Times = 1});
  player.Tap("District/Claim");
  player.Tap("District/Info");
  player.WaitFor("DistrictHint/Primary");
  player.Wait(1.5s);
  player.Picture("region-map/districts-hint");
  player.Tap("DistrictHint/Primary");
  WaitForState(player, "districts_claim_loot");
  player.Wait(1.5s);
  player.Picture("region-map/districts-claim");
  WaitForState(player, "districts_idle");
  player.Wait(2s);
  player.Picture("region-map/districts-next");
  EXPECT_GT(Owned(player, "Coins"), before);
  player.Drag("Districts/Title", {0, -500});
  WaitForState(player, "main_screen_idle");
  player.Wait(1s);
  EXPECT_EQ(CoinsShown(player), Owned(player, "Coins"));
  player.Tap("CENTER/Terminal");
  WaitForState(player, "districts_idle");
}

}  // namespace journeys
