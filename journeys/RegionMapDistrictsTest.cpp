/*
 * Plays through the rewards a region has earned, taken either from the star over its terminal or
 * from the cards the terminal opens. The tests share one way in, which waits for the map, for a
 * star and for the idle main screen before it centres a terminal, so a test may tap at once. They
 * measure a balance before and after a claim, and the coin tests also compare the number on screen
 * with what the player owns.
 */
#include "engine/draw/Stage.h"
#include "game/api/player/UserProgress.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/districts/TerminalView.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "journeys/player/RegionMap.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

size_t StarsShown() { return Target("DistrictStar/Star").FindAll().size(); }

void LookAtTheTerminal(Player& player, const std::string& region) {
  // The camera is moved once the main screen is idle, and the pause after it lets the terminal
  // stand still before a tap.
  WaitForState(player, "main_screen_idle");
  The<legacy::FocusControl>().FocusOnSpot(&Target(region + "/Terminal").FindAll().at(0)->GetTransform(), 260, 0.3f);
  player.Wait(2s);
}

void ArriveAtTheTerminal(Player& player) {
  WaitForTheRegionMap(player);
  player.WaitUntil("the regions have rewards", [] { return StarsShown() > 0; });
  LookAtTheTerminal(player, "CENTER");
}

}  // namespace

TEST(RegionMapDistricts, TheStarOverATerminalGivesWhatTheRegionHasEarned) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAtTheTerminal(player);
  player.Picture("region-map/terminal");
  int before = Owned(player, "Coins");
  // Arrival has waited for at least one star, so stars - 1 below does not wrap round in size_t.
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

TEST(RegionMapDistricts, ExperienceCountsOnceThoughTheLevelIsToldWhileItFlies) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAtTheTerminal(player);
  auto progress = The<legacy::RewardScreenStatics>().UserProgress.Lock();
  int before = progress->CurrentExp->Value();
  player.Tap("DistrictStar");
  player.Wait(0.5s);
  // The level is told half a second after the tap, with the reward still on its way. If both the
  // telling and the landing added it, the second Update would correct the number and the last
  // check would fail.
  progress->Update();
  player.Wait(5s);
  int shown = progress->CurrentExp->Value();
  EXPECT_GT(shown, before);
  progress->Update();
  player.Wait(1s);
  EXPECT_EQ(shown, progress->CurrentExp->Value());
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
  // Here the player leaves by dragging the title, not by a close button, and the terminal must
  // open again afterwards.
  player.Drag("Districts/Title", {0, -500});
  WaitForState(player, "main_screen_idle");
  player.Wait(1s);
  EXPECT_EQ(CoinsShown(player), Owned(player, "Coins"));
  player.Tap("CENTER/Terminal");
  WaitForState(player, "districts_idle");
}

TEST(RegionMapDistricts, AHouseThatComesCountsAtOnceAndHasAStar) {
  Player player("settler", {.IsRegionMap = true});
  ArriveAtTheTerminal(player);
  // This is another path than StarsShown uses, so a star of a different kind can't pass for the
  // new house's.
  auto countStars = [] { return Target("MiningStars/MiningStar/Star").FindAll().size(); };
  size_t before = countStars();
  player.Servers().Control(HttpMethod::Post, "players/settler/services/CABBO");
  player.WaitFor("EventPage/Button");
  player.Tap("CloseButton/Face");
  player.WaitUntil("the house has a star", [&] { return countStars() > before; });
  LookAtTheTerminal(player, "EAST");
  player.Tap("EAST/Terminal");
  player.WaitFor(Text("3/4").In("District/PartnersStat"));
}

}  // namespace journeys
