#include "engine/scene/World.h"
#include "engine/vector/VectorAnimationWidget.h"
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

// At a corner of the centre.
constexpr Vec3 CentreGauge{15.9f, 1.5f, 15.9f}, CentreStar{15.9f, 5, 15.9f};

void ArriveAt(Player& player, Vec3 place) {
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  GoTo(player, place);
}

// The three seconds let a reward reach the counters, since the tests go on to compare Hud/Coins as
// exact text.
void WaitForTheHud(Player& player) {
  player.WaitFor("Hud/Player");
  player.Wait(3s);
}

}  // namespace

TEST(Attractions, ADistrictGivesItsStarAndThenCountsDownAcrossARestart) {
  Player player("settler");
  ArriveAt(player, CentreStar);
  player.Picture("attractions/star");
  int coins = Owned(player, "Coins");
  TapGround(player, CentreStar);
  player.Wait(1s);
  player.Picture("attractions/star-reward");
  WaitForTheHud(player);
  EXPECT_EQ(Owned(player, "Coins"), coins + 80);
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(coins + 80));

  player.Restart(2h);
  ArriveAt(player, CentreGauge);
  player.Picture("attractions/star-taken");
  TapGround(player, CentreGauge);
  // The reward was taken shortly before the restart, which skips two hours. A countdown of twelve
  // hours then has a little under ten left, so anything from 9h 50m to 9h 59m matches.
  EXPECT_THAT(player.Read("Mining/Time"), testing::MatchesRegex("9h 5.m"));
  player.Picture("attractions/mining-countdown");
  player.Tap("Mining/Info");
  player.WaitFor("MiningInfo/Button");
  player.Wait(0.5s);
  player.Picture("attractions/mining-info");
  player.Tap("MiningInfo/Button");
  player.Tap("Mining/Capsule");
  EXPECT_EQ(player.Read("RewardInfo/Count"), "80");
  player.Game().Tap({187, 700});

  // The next district's reward waits on its card.
  player.Drag(Text("Town centre").In("Mining"), {-200, 0});
  player.Wait(1s);
  player.Picture("attractions/mining-claim");
  // One second of delay, for one request only, keeps Mining/Waiting on the screen long enough to
  // be found. Later requests are answered at normal speed.
  player.Servers().Break({.Route = "v1/district/{id}/mining", .How = Fault::Kind::Slow, .Seconds = 1, .Times = 1});
  player.Tap("Mining/Claim");
  player.WaitFor("Mining/Waiting");
  WaitForTheHud(player);
  EXPECT_EQ(Owned(player, "Coins"), coins + 80 + 50);
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(coins + 80 + 50));
  // One message for the star and one for the card, so neither claim was reported twice.
  EXPECT_EQ(player.Messages().Count("mining_claimed_reward"), 2);
}

TEST(Attractions, ATapOnThePigeonIsNotMeantForTheShopBehindIt) {
  Player player("mayor");
  ArriveAt(player, PigeonPerch);
  // The same point is tapped in the next test. Only the pigeon's state differs, and with it who
  // gets the tap.
  player.Game().Tap(OnScreen(PigeonPerch + Vec3(0, 3.5f, 0)));
  player.WaitFor("PigeonOnboarding/Button");
}

TEST(Attractions, ATapOverTheSleepingPigeonIsMeantForTheShopBehindIt) {
  Player player("mayor");
  // Takes the reward directly from the server before the player arrives, so that the pigeon is
  // already asleep when the town is shown.
  player.Servers().AskAsPlayer(HttpMethod::Post, "v1/pinatas/pigeon/reward");
  ArriveAt(player, PigeonPerch);
  player.Game().Tap(OnScreen(PigeonPerch + Vec3(0, 3.5f, 0)));
  player.WaitFor("MapItem/Card");
}

TEST(Attractions, TheTreeGivesAndTalksAndThePigeonExplainsItselfPaysAndSleeps) {
  Player player("settler");
  ArriveAt(player, SeasonalTree);
  int coins = Owned(player, "Coins");
  // Seven taps are enough to send a reward request, as the test of the waiting sign shows. The
  // whole series of fourteen must still add exactly 100 coins.
  for (int taps = 0; taps < 14; ++taps) TapGround(player, SeasonalTree);
  player.Wait(0.4s);
  player.Picture("attractions/tree");
  EXPECT_TRUE(player.SeesNow("NewYearTree/Words"));
  EXPECT_EQ(Owned(player, "Coins"), coins + 100);

  GoTo(player, PigeonPerch);
  player.Picture("attractions/pigeon-perch");
  TapGround(player, PigeonPerch);
  player.WaitFor("PigeonOnboarding/Button");
  // Painting it in full size for each frame takes most of a minute under the sanitizers.
  auto pigeon = The<World>().Find<VectorAnimationWidget>();
  // From here the widget paints at 16 by 16 and otherSize holds the full size. Each call of
  // picture swaps the two, waits for a repaint, takes the picture and swaps back, so the small
  // size is in use again after every call.
  IntVec2 otherSize = std::exchange(pigeon->RenderSize, {16, 16});
  auto picture = [&](const std::string& name) {
    std::swap(pigeon->RenderSize, otherSize);
    player.Wait(0.1s);
    player.Picture("attractions/pigeon-" + name);
    std::swap(pigeon->RenderSize, otherSize);
  };
  player.Wait(0.5s);
  picture("onboarding");
  player.Tap("PigeonOnboarding/Button");
  player.WaitUntilGone("PigeonOnboarding/Button");
  player.Wait(0.5s);

  int energy = EnergyOf(player);
  // Looked for once, as that takes much longer than a tap.
  auto question = Target("Pigeon/Question").FindAll().at(0);
  // The number of taps needed isn't fixed here: the loop ends when the question disappears. The
  // limit of 300 keeps a pigeon that is never satisfied from hanging the test, which then fails at
  // Pigeon/Collect.
  for (int taps = 0; taps < 300 && question->IsActiveInScene(); ++taps) {
    player.Game().Press({187, 400});
    // A thumb slips.
    if (taps < 3) player.Game().Move({187, 350});
    player.Game().Release();
    // Taken after the 121st tap, provided that the question is still there by then.
    if (taps == 120) picture("feeding");
  }
  player.Wait(1s);
  picture("reward");
  player.Tap("Pigeon/Collect");
  WaitForTheHud(player);
  EXPECT_EQ(EnergyOf(player), energy + 20);
  // Both rewards have reached the counters, and once.
  EXPECT_EQ(player.Read("Hud/Energy"), std::to_string(energy + 20));
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(coins + 100));
  EXPECT_EQ(player.Messages().Count("pigeon_success_screen_closed"), 1);

  TapGround(player, PigeonPerch);
  player.WaitFor("PigeonBanner/Button");
  player.Wait(0.5s);
  picture("banner");
  player.Game().Tap({187, 780});
  // Eight hours less the few seconds since the reward, so the hours and minutes are known and the
  // seconds are left open.
  EXPECT_THAT(player.Read("Pigeon/Time"), testing::StartsWith("07:59:"));
  player.Wait(1.5s);
  picture("asleep");
  player.Tap("Pigeon/Banner");
  player.Tap(Text("Go back"));
  player.WaitFor("Hud/Player");
}

TEST(Attractions, ASignTurnsWhileAClaimIsSlowAndAtNoOtherTime) {
  Player player("settler");
  // Samples the sign about every 0.1s and doesn't stop at the first sighting. A call therefore
  // lasts the whole given time, which the steps after it count on.
  auto showsWithin = [&](Seconds time) {
    bool wasShown = false;
    for (Seconds waited{}; waited < time; waited += 0.1s) {
      wasShown |= player.SeesNow("WaitSign/Disc");
      player.Wait(0.1s);
    }
    return wasShown;
  };
  auto slowDown = [&](const char* route, float seconds) {
    player.Servers().Break({.Route = route, .How = Fault::Kind::Slow, .Seconds = seconds, .Times = 1});
  };
  auto shakeTheTree = [&] {
    for (int taps = 0; taps < 7; ++taps) TapGround(player, SeasonalTree);
  };
  EXPECT_FALSE(showsWithin(4s)) << "the camera's flight into the town is no wait";

  ArriveAt(player, SeasonalTree);
  // Nine seconds leave room to open the shop and look for the sign there while the answer is still
  // due. The eight seconds spent after coming back then outlast it.
  slowDown("v1/pinatas/{id}/reward", 9);
  shakeTheTree();
  player.WaitFor("WaitSign/Disc");
  player.Picture("attractions/waiting");
  player.Tap("Hud/Shop");
  player.WaitFor("ShopDashboard");
  player.Wait(1s);
  EXPECT_FALSE(player.SeesNow("WaitSign/Disc")) << "It stays in the town";
  player.Tap("BackButton/Button");
  player.Wait(8s);
  // Going to the shop and back during the wait must not send the claim again.
  EXPECT_EQ(player.Servers().Requests().Count("POST /v1/pinatas/new-year-tree/reward"), 1);

  GoTo(player, CentreStar);
  // The answer takes 2s. The sign must be missing for the first 0.2s, is there at about 1.2s, and
  // at about 2.7s the answer has come and it must be gone for good.
  slowDown("v1/district/{id}/mining", 2);
  TapGround(player, CentreStar);
  EXPECT_FALSE(showsWithin(0.2s)) << "a quick answer would make it flash";
  player.Wait(1s);
  EXPECT_TRUE(player.SeesNow("WaitSign/Disc"));
  player.Wait(1.5s);
  EXPECT_FALSE(showsWithin(2s)) << "nor is the reward's screen a wait";
}

TEST(Attractions, EachDayHasItsNewsAndTellsThemOnce) {
  Player player("settler", {.ShowsTownNews = true});
  std::set<std::string> read;
  for (int day = 0; day < 2; ++day) {
    player.WaitFor("CustomScreen/Button");
    player.Wait(0.5s);
    for (std::string screen : {"Stars", "Winter"}) {
      if (!player.SeesNow("CustomScreen/" + screen + "/Button")) continue;
      read.insert(screen);
      player.Picture("attractions/news-" + screen);
    }
    // The set ignores repeats, so it grows to 1 on the first day and 2 on the second only if the
    // second day brings the other screen.
    EXPECT_EQ(read.size(), day + 1);
    player.Tap("CustomScreen/Button");
    WaitForTheHud(player);
    // Also runs after the last round, which makes the check below the loop one of a third day with
    // nothing left to tell.
    player.Restart(24h);
  }
  WaitForTheHud(player);
  EXPECT_FALSE(player.SeesNow("CustomScreen/Button"));
}

TEST(Attractions, NewsWaitForWhoFollowsALink) {
  Player player("settler", {.ShowsTownNews = true});
  player.WaitForTheGame();
  player.Host().SendDeepLink("solvarn://game/missionsScreen");
  player.Wait(6s);
  EXPECT_TRUE(player.SeesNow("Missions/Daily"));

  player.Restart(1h);
  player.WaitForTheGame();
  player.Host().SendDeepLink("solvarn://game/miniGame/pantrix");
  player.Tap("Help/Continue");
  player.Wait(3s);

  // That page has to wait for an answer first.
  player.Restart(1h);
  player.WaitForTheGame();
  player.Host().SendDeepLink("solvarn://game/daily");
  // Neither earlier start with a link has shown the news, so they are still unread and have to
  // appear once this page is closed.
  player.Tap("Host/Page/Close");
  player.WaitFor("CustomScreen/Button");
}

}  // namespace journeys
