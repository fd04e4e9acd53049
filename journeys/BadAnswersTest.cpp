#include "engine/assets/CatalogManifest.h"
#include "engine/canvas/RawImage.h"
#include "engine/files/PersistentData.h"
#include "engine/host/HostLink.h"
#include "engine/net/ContentServer.h"
#include "engine/test/Await.h"
#include "game/content/UrlLoader.h"
#include "game/content/video/UrlVideoView.h"
#include "game/content/video/VideoLoader.h"
#include "journeys/player/Player.h"

namespace journeys {

using testing::Each, testing::HasSubstr, testing::IsEmpty, testing::Not;

namespace {

constexpr Fault::Kind BadKinds[] = {Fault::Kind::Garbage, Fault::Kind::Truncated, Fault::Kind::Corrupt,
                                    Fault::Kind::CutOff};

// What goes wrong is logged, but none of it may be a slip of the game's own.
void ExpectOnlyErrorsOfOthers(Player& player) {
  // An empty list fails too, so a bad answer that passed without any trace in the log is noticed.
  auto errors = player.Game().TakeErrors();
  EXPECT_THAT(errors, Not(IsEmpty()));
  for (auto slip : {"NullReference", "out_of_range", "bad_optional"}) EXPECT_THAT(errors, Each(Not(HasSubstr(slip))));
}

// The first text of the pair becomes the end of the test's name, the second is the route that gets
// broken.
struct BadAnswer : testing::TestWithParam<std::pair<const char*, const char*>> {};

}  // namespace

// Sends one player through all kinds of damage on a single route. Each kind is set before the tap
// that retries, so the retry already meets it, and the number of SHOW_ERROR requests must keep
// step: with the third kind, the wait is for a count of 3.
TEST_P(BadAnswer, GivesTheErrorScreenAndIsNotKept) {
  Player player("settler");
  int errors = 0;
  for (auto how : BadKinds) {
    player.Servers().Break({.Route = GetParam().second, .How = how});
    // There is no error screen to tap in the first round, since the first attempt begins with the
    // player itself.
    if (errors > 0) player.Tap("Host/Error/Button");
    ++errors;
    player.WaitUntil(fmt::format("an error for {}", NameOf(how)),
                     [&] { return player.CountRequests("SHOW_ERROR") == errors; });
  }
  // Checked before the repair, because the successful start that follows is meant to be ready.
  EXPECT_EQ(player.CountRequests("READY_FOR_SHOW"), 0);

  player.Servers().Repair();
  player.Tap("Host/Error/Button");
  player.WaitForTheGame();
  ExpectOnlyErrorsOfOthers(player);

  // What is on the device now is all that the town needs, and good.
  player.Servers().Break({.Route = "catalogs/*"});
  player.Restart();
  player.WaitForTheGame();
  EXPECT_EQ(player.Read("Hud/Coins"), "4800");
}

INSTANTIATE_TEST_SUITE_P(Of, BadAnswer,
                         testing::Values(std::pair("State", "v1/main-screen"),
                                         std::pair("CatalogList", "v1/content-catalogs"),
                                         std::pair("Catalog", "catalogs/{id}/{version}/catalog.json"),
                                         std::pair("Template", "catalogs/{id}/{version}/templates/*"),
                                         std::pair("SoundBank", "catalogs/{id}/{version}/sounds/*")),
                         [](auto& info) { return std::string(info.param.first); });

// A model that was withdrawn, and a district where nobody could have built one.
TEST(BadAnswers, OddRecordsKeepNobodyOutOfTheirTown) {
  Player player("settler");
  auto withdraw = [&](const std::string& catalog, const std::string& key) {
    auto manifest = CatalogManifest::Parse(
        ToText(player.Servers().AskAsPlayer(HttpMethod::Get, fmt::format("catalogs/{}/latest/catalog.json", catalog))));
    size_t before = manifest.Files.size();
    std::erase_if(manifest.Files, [&](auto& file) { return CatalogManifest::KeyOf(file.first) == key; });
    // Proves that the key was found in the manifest. Without this, a wrong key would leave the
    // catalog whole and the test would pass without testing anything.
    ASSERT_LT(manifest.Files.size(), before) << key;
    player.Servers().Serve(fmt::format("catalogs/{}/catalog.json", catalog), manifest.ToText());
  };
  auto town = player.Servers().State()["Town"];
  auto& districts = town["Districts"];
  std::string building = districts[0]["Decors"][0]["Item"];
  withdraw("tovnik2_decors", building);
  // Copies the item of a real district under new ids, 9007 and 509000, at x 7 and x 500000.
  for (int x : {7, 500000}) districts.push_back({{"Id", 9000 + x}, {"Item", districts[0]["Item"]}, {"At", {x, 0}}});
  player.Servers().Change({{"Town", town}});
  player.WaitForTheGame();
  EXPECT_EQ(player.Read("Hud/Coins"), "4800");
  // Exactly one error is accepted, the one for the withdrawn model. The odd districts must not add
  // another.
  EXPECT_THAT(player.Game().TakeErrors(), testing::ElementsAre(HasSubstr(building + " is not downloaded")));
}

TEST(BadAnswers, SlowOnesOnlyMakeTheLoaderStayLonger) {
  Player player("settler");
  player.Servers().Break({.Route = "*", .How = Fault::Kind::Slow, .Seconds = 3});
  // Four times the delay of a single answer, and the loader must still be up instead of an error.
  player.Wait(12s);
  EXPECT_TRUE(player.SeesNow("Host/Loader"));
  player.WaitForTheGame();
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
}

TEST(BadAnswers, OneThatNeverComesEndsInTheErrorScreen) {
  for (auto route : {"v1/tovnik/refresh", "catalogs/*"}) {
    Player player("settler");
    // With silence there is no bad answer to react to, so the error screen has to come from a time
    // limit.
    player.Servers().Break({.Route = route, .How = Fault::Kind::Silence});
    player.Wait(25s);
    player.WaitFor("Host/Error");
    player.Servers().Repair();
    player.Tap("Host/Error/Button");
    player.WaitForTheGame();
    player.Game().TakeErrors();
  }
}

TEST(BadAnswers, ASpoiltVideoStaysHiddenAndIsFetchedAgain) {
  Player player("settler");
  player.WaitForTheGame();
  // In the place of a card of the shop.
  auto image = player.Game().Blank<RawImage>();
  // The owner is inactive while the view is added and given its image, so the view isn't switched
  // on before it is complete.
  image->Owner().SetActive(false);
  auto view = image->Owner().AddComponent<content::UrlVideoView>();
  view->Image = image;
  image->Owner().SetActive(true);
  auto loader = image->Owner().AddComponent<content::VideoLoader>();
  loader->VideoView = view;
  // Asks for the same video each time. Whether it plays is read from the image, which has to stay
  // disabled as long as there is nothing good to show.
  auto plays = [&] {
    loader->ShowVideo("buildings/windmill", false);
    player.Wait(1s);
    return image->IsEnabled();
  };

  for (auto how : BadKinds) {
    // Each fault spoils one answer only. If a spoilt file were kept, the last call, which meets no
    // fault, would find that file instead of fetching a good one.
    player.Servers().Break({.Route = "Solvarn/Video/*", .How = how, .Times = 1});
    EXPECT_FALSE(plays()) << NameOf(how);
  }
  ExpectOnlyErrorsOfOthers(player);
  EXPECT_TRUE(plays());
}

TEST(BadAnswers, MalformedMessagesOfTheHostAreLoggedAndTheTownGoesOn) {
  Player player("settler");
  player.WaitForTheGame();
  // A well-formed id for the messages that are wrong in some other place, so that they aren't
  // turned down for their id.
  constexpr auto Id = R"("trackId": "00000000-0000-4000-8000-0000000000ff")";
  std::string messages[] = {
      "",
      "<html>",
      "\xff\xfe\xfd",
      std::string(100'000, '['),
      R"({"type": "request", "name": "FORCE_LOGOUT"})",
      R"({"type": "request", "trackId": "none", "name": "FORCE_LOGOUT"})",
      fmt::format(R"({{"type": 7, {}, "name": "FORCE_LOGOUT"}})", Id),
      fmt::format(R"({{"type": "request", {}, "name": "FORCE_LOGOUT", "payload": []}})", Id),
      fmt::format(R"({{"type": "request", {}, "name": "GAME_DEEPLINK", "payload": {{"deeplink": []}}}})", Id),
      fmt::format(R"({{"type": "request", {}, "name": "STEPS_STATUS"}})", Id),
  };
  for (auto& message : messages) {
    The<HostLink>().Deliver(standins::host::Bridge::ListenerName, message);
    player.Wait(0.1s);
    // Checked after each message, so an error can't be credited to the wrong one. The text is cut
    // to 120 characters because one message consists of 100,000 brackets.
    EXPECT_THAT(player.Game().TakeErrors(), Not(IsEmpty())) << message.substr(0, 120);
  }
  EXPECT_EQ(player.Read("Hud/Coins"), "4800");
  // Still the one request from the start, so none of the broken messages made the game ask for its
  // configuration again.
  EXPECT_EQ(player.CountRequests("CONFIGURATION"), 1);
}

TEST(BadAnswers, NoAddressGetsAFileOutOfTheGamesFolder) {
  Player player("settler");
  player.WaitForTheGame();
  // The process id keeps runs side by side, or a file left by an earlier one, from upsetting the
  // check for an escaped file.
  std::string name = fmt::format("escaped-{}.bin", getpid());
  player.Servers().Serve(name, "bytes");
  auto downloads = The<PersistentData>().PathOf("downloads");
  auto loader = New<content::UrlLoader>();

  // Both ways lead two folders up. In the second, %2e%2e stands for "..", and the first of the
  // three only takes back the "a/". The file must nevertheless end up directly in downloads.
  for (auto way : {"../../", "a/%2e%2e/%2E%2E/%2e%2e/"}) {
    std::filesystem::path kept = Await(player.Game(), loader->Load(The<ContentServer>().UrlOf(way + name)));
    EXPECT_EQ(std::filesystem::canonical(kept), std::filesystem::canonical(downloads) / name);
  }
  // Here the slashes are encoded as %2f, so the dots and the name form a single segment. This and
  // an address of a local file have to be refused outright.
  for (auto& address : {The<ContentServer>().UrlOf("..%2f..%2f" + name), "file:///" + name}) {
    EXPECT_THROW(Await(player.Game(), loader->Load(address)), Failure) << address;
  }
  EXPECT_FALSE(std::filesystem::exists(downloads / "../.." / name));
  player.Game().TakeErrors();
}

}  // namespace journeys
