/*
 * Walks new players through the guided first steps, from the first district to the missions, and
 * interrupts them by crashes, absences, slow answers and late downloads. The current step is kept
 * on the servers, so a test can begin in the middle by writing it there, and waits compare it with
 * the step that is expected next. The walking itself is done by a helper that talks, taps the lit
 * button and reports each stage to a callback, which takes the pictures. The last tests cover
 * players who are not guided, and who must cause no advancement requests at all.
 */
#include <gmock/gmock.h>

#include "engine/input/Input.h"
#include "journeys/player/FirstSteps.h"
#include "journeys/player/Games.h"
#include "journeys/player/Ground.h"

namespace journeys {

namespace {

// Gives an empty string when the servers have noted no step.
std::string GuidedStepOf(Player& player) { return player.Servers().State()["Onboarding"].value("Step", ""); }

void WaitForGuidedStep(Player& player, const std::string& step) {
  player.WaitUntil("the step is " + step, [&] { return GuidedStepOf(player) == step; });
}

// The counter lives in the returned closure, so the pictures of one walk are numbered 01, 02 and
// so on in the order they are taken, and a copy of the closure counts on its own. The player is
// held by reference and has to outlive it, while the folder is copied.
auto PicturesFor(Player& player, std::string folder) {
  return [&player, folder, count = 0](const std::string& name) mutable {
    player.Picture(fmt::format("onboarding/{}/{:02}-{}", folder, ++count, name));
  };
}

void QuitAtTheLitButton(Player& player) {
  player.WaitUntil("a button is lit", [] { return FindLitButton().has_value(); });
  player.Crash();
}

// Hits one advancement, the next one of any step, and is then used up. It has to be called right
// before the action whose answer should be late.
void SlowDownTheNextAdvancement(Player& player, float seconds) {
  player.Servers().Break(
      {.Route = "v2/onboarding/steps/{step}/advancement", .How = Fault::Kind::Slow, .Seconds = seconds, .Times = 1});
}

// Everywhere but on the lit button and around it.
void ExpectDeadTapsBesideTheLitButton(Player& player) {
  Vec2 lit = FindLitButton().value();
  auto screen = DescribeScreen();
  for (Vec2 point : {Vec2(60, 50), {187, 50}, {315, 50}, {187, 400}, {40, 770}, {187, 770}, {340, 770}}) {
    // Points within 100 of the lit button are left out, since a tap there might count as one on
    // the button. The others lie along the edges and in the middle of the screen.
    if (glm::distance(point, lit) > 100) player.Game().Tap(point);
  }
  player.Wait(1s);
  // A second has passed, so a slow reaction to one of the taps would show. Both the lit button and
  // the rest of the screen have to be unchanged.
  EXPECT_EQ(FindLitButton(), lit);
  EXPECT_EQ(DescribeScreen(), screen);
}

}  // namespace

TEST(Onboarding, LeadsANewPlayerThroughAllStepsAndOnlyTheLitButtonCounts) {
  Player player("new", {.ShowsFinishedMissions = true, .IsGuided = true});
  // The callback runs at each stage that the walk reports, so the checks happen while that stage
  // is still on the screen. The picture closure is kept in the capture and is mutable because of
  // its counter.
  FirstSteps(player, [&, picture = PicturesFor(player, "en")](const std::string& name) mutable {
    picture(name);
    if (name.starts_with("lit-")) ExpectDeadTapsBesideTheLitButton(player);
    if (name == "lit-missions") player.CheckUp();
    if (name != "level" && name != "moving") return;
    auto* sheet = name == "moving" ? "MovingSheet/Stage" : "Dialogue/Name";
    // Tries the usual ways to get rid of a sheet, a swipe and a tap outside, before the walk goes
    // on with the button.
    player.Drag(sheet, {0, -400});
    player.Game().Tap({187, 780});
    player.Wait(1s);
    EXPECT_TRUE(player.SeesNow(sheet)) << "Only its button closes it";
  }).WalkAll();

  EXPECT_EQ(GuidedStepOf(player), "finished");
  // 300 less 200 for the district is 100, and 250, less 40, and 150 bring it to 460.
  EXPECT_EQ(player.Servers().State()["Wallet"]["Coins"], 300 - 200 + 250 - 40 + 150);
  EXPECT_EQ(player.Messages().Count("onboard_step"), 22);
  EXPECT_EQ(player.Messages().Count("onboard_button_clicked"), 5);
  EXPECT_TRUE(player.Sees(Text("Claim reward"))) << "The missions that were finished on the way have waited until now";
}

TEST(Onboarding, ResumesEachStepWhereThePlayerQuitOrLeft) {
  Player player("new", {.Language = "kk", .Screen = {320, 568}, .IsGuided = true});
  FirstSteps steps(player, PicturesFor(player, "kk-small"));
  FirstSteps(player).Talk("");
  player.WaitFor("MapEditing/PickSpot/Header");
  // Quits in the middle of choosing a place, so nothing is built yet and the step has to start
  // over.
  player.Crash();
  steps.PlaceFirstDistrict();
  FirstSteps(player).Talk("");
  QuitAtTheLitButton(player);
  steps.OpenMiniGames();
  player.Tap("BackButton/Button");
  FirstSteps(player).Talk("");
  QuitAtTheLitButton(player);
  steps.ClaimLevelReward();

  // The mission's card closes when the game is put away, and has to come back.
  FirstSteps(player).Talk("");
  player.WaitFor("MissionsDetails/Button");
  player.Wait(1s);
  player.LeaveFor(5s);
  player.Wait(2s);
  player.Tap("MissionsDetails/Button");
  QuitAtTheLitButton(player);
  // Missions that come late are no reason to skip their step.
  player.Servers().Break({.Route = "v3/mission", .How = Fault::Kind::Slow, .Seconds = 8});
  player.WaitFor("Dialogue/Name");
  player.Servers().Repair();
  steps.DoFirstMission();
  WaitForGuidedStep(player, "long_term_goal");

  FirstSteps(player).Talk("");
  QuitAtTheLitButton(player);
  steps.LookAtMissions();
  steps.DismissMovingSheet();
  // With the steps done, the shop has to open normally after a restart.
  player.Restart();
  player.Tap("Hud/Shop/Button");
  EXPECT_TRUE(player.Sees("BackButton/Button"));
}

// A game that is started ends the town, and its step with it.
TEST(Onboarding, BringsThePlayerToTheirFirstSwapWithinTwelveTapsAndGoesOnAfterTheGame) {
  Player player("new", {.IsGuided = true});
  int taps = 0;
  // Counts the pointers that are released in each update of the input, so the taps inside the
  // helpers are counted along with those made here. The count is a local held by reference.
  auto counting = The<Input>().OnUpdated(
      [&] { taps += int(std::ranges::count(The<Input>().Pointers(), PointerPhase::Released, &Pointer::Phase)); });
  FirstSteps steps(player);
  steps.PlaceFirstDistrict();
  steps.OpenMiniGames();
  StartMatch3(player);
  player.Tap(Text("Try it"));
  EXPECT_LT(taps, 12);
  // The limit covers the way to the first swap, so the counting ends here, also before the local
  // goes out of scope.
  counting->Dispose();

  WaitForTheBoard(player)->End(true);
  player.Tap("WinScreen/Quit");
  steps.ClaimLevelReward();
  WaitForGuidedStep(player, "place_mission");
}

TEST(Onboarding, GoesOnAfterARewardThatWasClaimedWhileTheBackendWasSlow) {
  Player player("new", {.IsGuided = true});
  FirstSteps steps(player);
  steps.PlaceFirstDistrict();
  steps.OpenMiniGames();
  // The answer takes 8s and the claim comes after about 6.5s, so the next step arrives while the
  // reward is still being shown.
  SlowDownTheNextAdvancement(player, 8);
  player.Tap("BackButton/Button");
  WaitForGuidedStep(player, "user_level_up");
  player.Tap("Hud/Player");
  player.Wait(6.5s);
  player.Tap("Profile/Claim");
  // The dialogue comes while the reward flies, whose step back then closes it.
  player.WaitFor("RewardObtain");
  player.WaitFor("Dialogue/Name");
  player.Drag("Profile/Career", {0, -500});

  steps.Talk("level");
  steps.TapLitButton("profile");
  WaitForGuidedStep(player, "place_mission");
}

TEST(Onboarding, LetsARewardArriveBeforeTheArchitectGoesOn) {
  Player player("new", {.IsGuided = true});
  player.Servers().Change({{"Onboarding", {{"Step", "place_mission"}}}});
  FirstSteps(player).DoFirstMission();
  player.WaitFor("Dialogue/Name");
  // Looks at each check of the wait and not just at its end, since a dialogue that was sent away
  // and came back would otherwise pass unnoticed.
  bool stays = true;
  player.WaitUntil("the architect has spoken", [&] {
    stays = stays && player.SeesNow("Dialogue/Name");
    return player.SeesNow("Dialogue/Answer");
  });
  EXPECT_TRUE(stays) << "The reward's screen has sent them away again";
}

TEST(Onboarding, KeepsTheLitButtonInReachWhenALateDownloadBeginsAnEdit) {
  Player player("new", {.IsGuided = true});
  player.Servers().Change({{"Onboarding", {{"Step", "mini_games"}}}});
  FirstSteps steps(player);
  steps.OpenMiniGames();
  steps.BuyWhatComesLate();

  steps.Talk("level");
  player.WaitUntil("a button is lit", [] { return FindLitButton().has_value(); });
  // Leaves the late download time to arrive and start its edit while the button is lit. The tap
  // below must still reach it.
  player.Wait(20s);
  steps.TapLitButton("profile");
  EXPECT_TRUE(player.Sees("Profile/Career"));
}

TEST(Onboarding, PassesOverAMissionThatAnotherDeviceCollects) {
  // The other device collects the mission once while its card is open and once while the dialogue
  // before it is still unanswered. Both have to lead on to the next step.
  for (bool isCardUp : {true, false}) {
    Player player("new", {.IsGuided = true});
    player.Servers().Change({{"Onboarding", {{"Step", "place_mission"}}}});
    FirstSteps steps(player);
    player.WaitFor("Dialogue/Answer");
    if (isCardUp) steps.Talk("mission");
    player.Servers().Change({{"MissionLog", {{"Entries", {{{"Id", 401}, {"Current", 1}, {"IsCollected", true}}}}}}});
    player.Servers().Notify({{"missionId", 401}});
    player.Wait(2s);
    if (!isCardUp) steps.Talk("mission");
    player.LeaveFor(5s);
    WaitForGuidedStep(player, "long_term_goal");
    steps.LookAtMissions();
  }
}

TEST(Onboarding, ShowsTheBuildingBeforeTheMissionsCardAlsoToWhoHadLeftTheShop) {
  Player player("new", {.IsGuided = true});
  player.Servers().Change({{"Onboarding", {{"Step", "place_mission"}}}});
  FirstSteps steps(player);
  steps.GoForFirstMission();
  // Swipes the shop's card away and comes back by the shop button to another item, so the mission
  // is done by a way the guide didn't lead.
  player.Drag("ShopCards/Offer/Card", {0, -500});
  player.Tap("Hud/Shop/Button");
  player.Tap(Text("Wishing well").In("ShopDashboard"));
  player.Tap("ShopCards/Buy");
  PlaceInTheCentre(player);

  player.WaitFor("MissionsDetails/Button");
  player.Wait(0.5s);
  // Asks whether the button can be touched at all, without tapping it. That makes a card that is
  // visible but blocked fail here.
  EXPECT_TRUE(ReachFor(*Target("MissionsDetails/place-first-decor/Button").FindAll().at(0)).Point)
      << "The edit still locks the input";
  player.LeaveFor(5s);
  player.Tap("MissionsDetails/Button");
  WaitForGuidedStep(player, "long_term_goal");
  steps.LookAtMissions();
}

TEST(Onboarding, KeepsTheFirstDistrictUntilThePlayerCanPayForIt) {
  Player player("new", {.IsGuided = true});
  // The district costs 200, so 199 is one coin short and the step must neither begin nor be
  // advanced. With exactly 200 it begins after the restart.
  player.Servers().Change({{"Wallet", {{"Coins", 199}}}});
  FirstSteps(player).DismissMovingSheet();
  EXPECT_TRUE(player.Sees("Hud/MiniGames/Button"));
  EXPECT_EQ(player.Servers().Requests().Count("advancement"), 0);

  player.Servers().Change({{"Wallet", {{"Coins", 200}}}});
  player.Restart();
  FirstSteps(player).PlaceFirstDistrict();
  WaitForGuidedStep(player, "mini_games");
}

TEST(Onboarding, ExplainsTheTwoSpecialDistrictsOnce) {
  Player player("new", {.Language = "ru", .IsGuided = true});
  player.Servers().Change({{"Onboarding", {{"Step", "finished"}}}, {"Wallet", {{"Coins", 9000}}}});
  FirstSteps steps(player, PicturesFor(player, "ru-districts"));
  steps.DismissMovingSheet();
  // The place is chosen by the name of the spot, so each district needs one that is still free.
  // The first wait lets the district or dialogue before it finish.
  auto build = [&](int itemId, const std::string& spot) {
    player.Wait(2s);
    player.Host().SendDeepLink(fmt::format("solvarn://game/shopCard/{}", itemId));
    player.Tap("ShopCards/Buy");
    player.WaitFor("MapEditing/PickSpot/Header");
    player.Wait(1s);
    player.Tap("DistrictSpots/" + spot);
    ConfirmPlace(player);
  };
  build(5, "Spot_0_1");
  // They are off to the games at once, to earn the next one.
  bool hasRisen = false;
  player.WaitUntil("the architect has come", [&] {
    player.Game().Tap({313, 56});
    // The new rank may be visible for just a few checks before the dialogue covers it, so it is
    // remembered once seen.
    hasRisen |= player.SeesNow(Text("2").In("Player/Rank"));
    return player.SeesNow("Dialogue/Name");
  });
  EXPECT_TRUE(hasRisen) << "The level has waited for the end of the dialogue";
  steps.Talk("fish");
  build(8, "Spot_1_1");
  steps.Talk("birds");
  // The same kind of district as the first one, so it must bring no second dialogue.
  build(5, "Spot_1_0");
  player.Wait(6s);
  EXPECT_TRUE(player.SeesNow("Hud/Shop"));
  // Three districts and two dialogues make five messages.
  EXPECT_EQ(player.Messages().Count("onboard_situation"), 3 + 2) << "Each district, and each dialogue";
}

TEST(Onboarding, LetsALinkLeadSomewhereThatCameDuringASheet) {
  Player player("new", {.IsGuided = true});
  player.Servers().Change({{"Onboarding", {{"Step", "finished"}}}});
  player.WaitFor("MovingSheet/Go");
  player.Host().SendDeepLink("solvarn://game/shopCard/101");
  FirstSteps(player).DismissMovingSheet();
  player.WaitFor("ShopCards/Buy");
  // The card has opened, and the pause shows whether something that follows the sheet closes it
  // again.
  player.Wait(4s);
  EXPECT_TRUE(player.SeesNow("ShopCards/Buy"));
}

TEST(Onboarding, IsSkippedByAVeteranWhoOnlyHearsTheNews) {
  Player player("settler", {.IsGuided = true});
  player.Servers().Change(
      {{"Experiments", {{"Toggles", {{"toggle-snail-banner", true}, {"toggle-builds-moving-onboarding", true}}}}}});
  player.WaitFor("SnailSheet/Go");
  player.Wait(2s);
  player.Picture("onboarding/snail");
  EXPECT_EQ(GuidedStepOf(player), "finished");
  player.Tap("SnailSheet/Go");
  // The count serves as the condition, so the wait ends with the first report.
  player.WaitUntil("the click is reported", [&] { return player.Messages().Count("snail_onboard_button_clicked"); });
  FirstSteps(player).DismissMovingSheet();
  EXPECT_EQ(player.Servers().Requests().Count("advancement"), 0);
}

TEST(Onboarding, SwitchedOffLeavesAWelcomeThatLeadsToThePageAndADistrict) {
  Player player("new", {.IsGuided = true});
  player.Servers().Change({{"Experiments", {{"Toggles", {{"tovnik_onboarding_enabled", false}}}}}});
  player.WaitFor("WelcomeSheet/Go");
  player.Wait(1s);
  player.Picture("onboarding/welcome");
  player.Tap("WelcomeSheet/Go");
  player.Tap(Text("Go back"));
  // Coming back from the page leads straight to a card in the shop, without a tap on the shop
  // button.
  player.WaitFor("ShopCards/Buy");
  player.Tap("BackButton/Button");
  FirstSteps(player).DismissMovingSheet();

  player.Restart();
  player.Tap("Hud/Shop/Button");
  // With the guide switched off, neither the first start nor the restart may touch the steps.
  EXPECT_EQ(player.Servers().Requests().Count("advancement"), 0);
}

}  // namespace journeys
