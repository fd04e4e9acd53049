/*
 * Takes the player out of the town by an absence, a link, a web screen or the old town, and checks
 * that they come back to the right place with the right coins. A short absence only refreshes the
 * data, while a long one or another scene builds the town anew, and TownsLoaded tells the two
 * apart. Links are sent before LeaveFor, so that they are waiting when the player returns.
 * Requests for a loader or an error screen and calls to the backend are counted to show that
 * nothing is done twice.
 */
#include "engine/assets/Assets.h"
#include "engine/base/Lifetime.h"
#include "engine/base/WeakRef.h"
#include "engine/host/Application.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/app/AppConfig.h"
#include "game/app/scenes/SceneFactory.h"
#include "game/app/scenes/SceneLogics.h"
#include "game/town/root/SceneConfig.h"
#include "game/town/ui/UserInterfaceConfig.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/town/ui/widgets/WaitSignView.h"
#include "game/town/webscreen/WebScreenStartLogic.h"
#include "journeys/player/Games.h"
#include "journeys/player/Ground.h"

namespace journeys {

using testing::HasSubstr, testing::IsEmpty, testing::SizeIs;

namespace {

// The message is matched with its key and quotes, so other lines that merely contain the word
// don't count. The first town makes it 1, and each one built after it adds 1.
int TownsLoaded(Player& player) { return player.Messages().Count(R"("message":"tovnik_init")"); }

void VisitTheOldTown(Player& player) {
  player.Tap("Hud/Player");
  player.Tap("Profile/LegacyTown");
  player.WaitFor("OldTownUi/BackButton/Button");
}

}  // namespace

// Nine and eleven minutes lie on either side of the limit after which the town is rebuilt. The 200
// coins given meanwhile turn 4800 into 5000, which shows that even the short absence has fetched
// new data.
TEST(Leaving, AShortAbsenceBringsNewsAndALongOneANewTown) {
  Player player("settler");
  player.WaitFor("Hud/Player");
  player.Wait(1s);

  The<Application>().SetPaused(true);
  EXPECT_TRUE(The<Sounds>().IsMuted());
  player.Servers().Give({{"Coins", 200}});
  player.LeaveFor(9min);
  player.WaitFor(Text("5000").In("Hud/Coins"));
  EXPECT_FALSE(The<Sounds>().IsMuted());
  // The absence is reported exactly once, with the screen the player was on.
  EXPECT_THAT(player.Messages().With("app_quit"), testing::ElementsAre(HasSubstr("HudMain")));
  EXPECT_EQ(TownsLoaded(player), 1);

  // Who comes back by a link is led to its place in the new town.
  player.Host().SendDeepLink("solvarn://game/missionsScreen");
  player.LeaveFor(11min);
  player.WaitUntil("the town is loaded anew", [&] { return TownsLoaded(player) == 2; });
  player.WaitFor("Missions/Daily");
  player.Tap("BackButton/Button");
  EXPECT_EQ(player.Read("Hud/Coins"), "5000");
  EXPECT_FALSE(The<Sounds>().IsMuted());
}

// The price is taken off at once in the game while the purchase is out for 5 seconds, and coming
// back brings fresh data in between. 300 less 40 are 260; booked twice, it would be 220.
TEST(Leaving, DuringAPurchaseDoesNotBookItsPriceTwice) {
  Player player("new");
  player.Tap("Hud/Shop");
  player.Tap(Text("Wishing well").In("ShopDashboard"));
  player.Tap("ShopCards/Buy");
  player.Servers().Break({.Route = "v2/shop/items/purchase", .How = Fault::Kind::Slow, .Seconds = 5});
  PlaceInTheCentre(player);
  player.LeaveFor(1s);
  EXPECT_EQ(player.Read("Hud/Coins"), "260");
}

TEST(Leaving, AnAbsenceDuringTheLoadingOnlyBringsNews) {
  // For one the absence counts as long, though the requests outlast it, and for the other as short.
  for (int reloadAfter : {1, 600}) {
    Player player("settler");
    auto config = The<Assets>().Load<app::AppConfig>("config/AppConfig");
    // The absence lasts 2 seconds, so a limit of 1 makes it long and one of 600 short. It has to
    // be set before the player leaves.
    config->AppFocusConfig.ReloadAfterSec = reloadAfter;
    player.Servers().Break({.Route = "v1/main-screen", .How = Fault::Kind::Slow, .Seconds = 5, .Times = 1});
    player.WaitUntil("the town is being loaded",
                     [&] { return player.Servers().Requests().Count("GET /v1/map/items"); });

    player.Servers().Give({{"Coins", 200}});
    player.LeaveFor(2s);
    player.WaitFor(Text("5000").In("Hud/Coins"));
    // A single request for the map shows that the loading went on and wasn't begun again,
    // whichever limit applied.
    EXPECT_EQ(player.Servers().Requests().Count("GET /v1/map/items"), 1);
    EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  }
}

// The town is already giving way to the mini game when an absence of 11 minutes or a second link
// cuts in. Either would ask for a scene of its own, yet only the first change may happen: one game
// started, no error, and the board still there after 3 seconds.
TEST(Leaving, ATownOnItsWayOutAsksForNoOtherScene) {
  auto stayAway = [](Player& player) { player.LeaveFor(11min); };
  auto sendLink = [](Player& player) { player.Host().SendDeepLink("solvarn://game/miniGame/match3"); };
  // The plus signs turn the two lambdas into plain function pointers, as the list needs elements
  // of one type. This works only while they capture nothing.
  for (auto cutIn : {+stayAway, +sendLink}) {
    Player player("settler");
    player.WaitFor("Hud/Player");
    player.Wait(1s);
    sendLink(player);
    player.WaitUntil("the loader is asked for", [&] { return player.CountRequests("SHOW_LOADER") > 0; });
    cutIn(player);
    WaitForTheBoard(player);
    player.Wait(3s);
    EXPECT_TRUE(player.SeesNow("Board/Panels/Close"));
    EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
    EXPECT_EQ(player.Servers().Requests().Count("POST /v1/mini-game/start"), 1);
  }
}

// The fresh data takes 5 seconds after the return. At 4 the profile must still be closed, and it
// opens only when the data is there.
TEST(Leaving, ADeepLinkWaitsForFreshData) {
  Player player("settler");
  player.WaitFor("Hud/Player");
  player.Servers().Break({.Route = "v1/main-screen", .How = Fault::Kind::Slow, .Seconds = 5});

  player.Host().SendDeepLink("solvarn://game/userScreen");
  player.LeaveFor(1min);
  player.Wait(4s);
  EXPECT_FALSE(player.SeesNow("Profile/Name"));
  EXPECT_EQ(player.Read("Profile/Name"), "Sam");
}

// Both links come before the game has started. The first one's 100 coins aren't credited, so the
// wallet stays at 4800, and it doesn't keep the second from opening the profile.
TEST(Leaving, ADeepLinkThatStartsTheGameOpensOnceTheCameraHasLanded) {
  Player player("settler");
  player.Host().SendDeepLink("solvarn://game/getReward?Coins=100");
  player.Host().SendDeepLink("solvarn://game/userScreen");
  player.WaitForTheGame();
  EXPECT_FALSE(player.SeesNow("Profile/Name"));
  EXPECT_EQ(player.Read("Profile/Name"), "Sam");
  EXPECT_EQ(player.Servers().State()["Wallet"]["Coins"], 4800);
}

TEST(Leaving, TheWebScreenTakesTheTownsPlaceAndGivesItBack) {
  Player player("settler");
  // No feature opens it, so this asks for it as one would, with what the town was given.
  auto open = New<Command<std::string>>();
  // Fetched before it is replaced, since the new maker calls it. Looked up inside the new one, it
  // would find that one itself and never end.
  auto makeTown = The<app::SceneLogics>().MakerOf(app::SceneNames::Tovnik);
  WeakRef<app::SceneFactory> application;
  // Wraps the town's maker to get hold of the factory that it is given. The reference is set when
  // the town is built, so it may be used only after the wait for the Hud below. The lambda refers
  // to locals and runs again when the town returns.
  The<app::SceneLogics>().Replace(app::SceneNames::Tovnik, [&](auto& factory, auto& context) {
    application = &factory;
    return makeTown(factory, context);
  });
  player.WaitFor("Hud/Player");
  auto looks = The<Assets>().Load<town::UserInterfaceConfig>("config/town/UserInterfaceConfig");
  // Optional, so that the logic and its wait sign can be ended in the middle of the test, as the
  // features of a town end with it.
  std::optional<Lifetime> features(std::in_place);
  AddTo(*features, New<town::WebScreenStartLogic>({
                       .NativeClient = application->Services().NativeClient,
                       .LoadScene = application->Services().LoadScene,
                       .OpenWebScreen = open,
                       .WaitSign = AddTo(*features, New<town::WaitSign>(looks->WaitSign, New<Command<bool>>())),
                   }));

  open->Execute("https://tovnik.example/how-to-play");
  player.WaitFor("Host/Loader");
  // The loader shows that the change of scene is under way, so the logic has done its part and
  // must go before the town does.
  features.reset();
  player.WaitUntil("the town is gone", [] { return !The<World>().Find<town::SceneConfig>(); });
  player.Wait(1s);
  EXPECT_FALSE(The<Sounds>().IsPlaying("event:/Town/Music"));
  player.Picture("leaving/web-screen");

  player.Tap("Host/Page/Button");
  EXPECT_EQ(player.Read("Hud/Coins"), "4800");
  EXPECT_EQ(TownsLoaded(player), 2);
}

// Runs with a narrow screen in one language and a wide one in another. The old town must have one
// ornament for each spot the backend knows, and the way back builds the new town a second time.
TEST(Leaving, TheOldTownShowsWhatWasBuiltAndLeadsBack) {
  for (auto [language, width] : {std::pair("en", 375), std::pair("kk", 1300)}) {
    Player player("mayor", {.Language = language, .Screen = {width, 812}});
    VisitTheOldTown(player);
    player.Wait(1s);
    player.Picture(fmt::format("leaving/old-town-{}", width));
    EXPECT_EQ(The<World>().FindNamed("Decors")->GetTransform().ChildCount(),
              player.Servers().State()["LegacyTown"]["Spots"].size());
    EXPECT_FALSE(player.SeesNow("Host/Plaque"));
    EXPECT_TRUE(The<Sounds>().IsPlaying("event:/Town/Music"));

    player.Tap("Statistics/Button");
    player.WaitFor("Host/Page/Button");
    player.Picture(fmt::format("leaving/statistics-{}", width));
    EXPECT_THAT(player.Messages().With("LegacyTovnikStatsButton"), SizeIs(1));
    player.Tap("Host/Page/Button");

    player.Tap("OldTownUi/BackButton/Button");
    player.WaitFor("Hud/Player");
    EXPECT_EQ(TownsLoaded(player), 2);
  }
}

// The snapshot fails once, and the error's button leads back to the town. The second visit gets
// the real answer, with two spots of which only the Square is known, so one ornament stands and
// the Moon is merely logged. With its toggle off, the statistics button isn't there at all.
TEST(Leaving, TheOldTownSkipsUnknownSpotsAndSurvivesAFailingSnapshot) {
  Player player("new");
  player.Servers().Change({{"LegacyTown", {{"Spots", {{"Square", "fountain"}, {"Moon", "barn"}}}}},
                           {"Experiments", {{"Toggles", {{"toggle-legacy-tovnik-stats", false}}}}}});
  player.Tap("Hud/Player");
  player.Servers().Break({.Route = "v1/map/legacy/snapshot", .Times = 1});
  player.Tap("Profile/LegacyTown");
  player.Tap("Host/Error/Button");
  player.WaitFor("Hud/Player");
  EXPECT_THAT(player.Game().TakeErrors(), testing::Contains(HasSubstr("Failed, Unknown")));

  VisitTheOldTown(player);
  EXPECT_EQ(The<World>().FindNamed("Decors")->GetTransform().ChildCount(), 1);
  EXPECT_THAT(player.Logged(), testing::Contains(HasSubstr("Can't find transform for spot Moon")));
  EXPECT_THAT(Target("Statistics").FindAll(), IsEmpty());
}

}  // namespace journeys
