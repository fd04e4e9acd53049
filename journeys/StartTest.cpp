/*
 * Starts of the game, from the loader to the town, and what they ask of the servers. The tests
 * read three records of a run: the messages to the host, the log and the requests that reached the
 * servers. Later starts go through ComeBack, which clears the requests first, so that what is read
 * afterwards belongs to the new start alone.
 */
#include <re2/re2.h>

#include "journeys/player/Player.h"

namespace journeys {

using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not;

namespace {

// The file of something that the town shows, and that only the content server has.
constexpr auto SceneryFile = "templates/buildings/town-hall.json";

// From "GET /catalogs/ID/VERSION/FILE".
std::string CatalogOf(const std::string& request) {
  std::string id;
  // Without a match the id stays empty. "GET /catalogs/ab12/3/a.json" gives "ab12".
  re2::RE2::PartialMatch(request, "/catalogs/([^/]+)/", &id);
  return id;
}

// Reads the number after the last colon of each line, so progress has to be the last field. A line
// that ends in "progress": 40} gives 40, as stoi skips the blank and stops at the brace.
std::vector<int> ProgressTold(Player& player) {
  std::vector<int> progress;
  for (auto& line : player.Messages().With(R"("progress":)"))
    progress.push_back(std::stoi(line.substr(line.rfind(':') + 1)));
  return progress;
}

void ComeBack(Player& player) {
  player.Servers().Requests().Forget();
  player.Restart(24h);
  player.WaitForTheGame();
}

}  // namespace

TEST(Start, TheLoaderTellsHowFarItIsAndThenShowsTheTownWithWhatWasDownloaded) {
  Player player("new");
  EXPECT_TRUE(player.SeesNow(Text("Just a moment…").In("Host/Loader")));
  player.Wait(0.2s);
  player.Picture("start/loader");
  player.WaitFor(Text("Building your town…").In("Host/Loader"));

  player.WaitForTheGame();
  EXPECT_EQ(player.Read("Hud/Coins"), "300");
  player.Picture("start/town");

  auto progress = ProgressTold(player);
  EXPECT_THAT(progress, Contains(testing::Lt(100)));
  EXPECT_TRUE(std::ranges::is_sorted(progress));
  // If nothing was told, size() - 1 wraps round to a huge index, and at() throws instead of
  // reading past the end.
  EXPECT_EQ(progress.at(progress.size() - 1), 100);
  EXPECT_THAT(player.Servers().Requests().With(SceneryFile), ElementsAre(HasSubstr("-> 200")));
  // 101 is HTTP's answer when a connection switches its protocol. ElementsAre with one matcher
  // also demands that it was opened only once.
  EXPECT_THAT(player.Servers().Requests().With("/notifications"), ElementsAre(HasSubstr("-> 101")));
}

TEST(Start, NoSecretIsInAnyLog) {
  Json proxy = {{"host", "proxy.test"}, {"port", 3128}, {"login", "ann"}, {"password", "open-sesame"}};
  Player player("settler", {.ProfileChanges = {{"proxy", proxy}}});
  player.WaitForTheGame();
  // The other way on which a user reaches the game.
  player.ExpectError("401");
  player.Servers().ExpireToken();
  player.Host().Send("SUBSCRIPTION_STATUS", {{"status", "UNKNOWN"}});
  // The first start makes one of these requests, and the renewed user makes the second.
  player.WaitUntil("the user is renewed", [&] { return player.Servers().Requests().Count("tovnik/loaded") == 2; });
  player.WaitForTheGame();

  re2::RE2 secret(R"(\b[0-9a-f]{40}\b|@tovnik|open-sesame)");
  Json user = player.Servers().Control(HttpMethod::Post, "players/settler/tokens")["user"];
  // The pattern must find the real token and email, or finding nothing in the lines below would
  // prove nothing.
  for (auto key : {"token", "email"}) ASSERT_TRUE(re2::RE2::PartialMatch(std::string(user[key]), secret)) << key;
  ASSERT_THAT(player.Logged(), Contains(HasSubstr("Response: USER_UPDATE")));
  for (auto& lines : {player.Logged(), player.Messages().With(), player.Servers().Requests().With()}) {
    for (auto& line : lines) EXPECT_FALSE(re2::RE2::PartialMatch(line, secret)) << line;
  }
}

TEST(Start, OnlyWhatHasChangedIsDownloadedAgain) {
  Player player("settler");
  player.WaitForTheGame();
  auto& requests = player.Servers().Requests();
  // Has to be read before ComeBack, which forgets the requests of the first start.
  std::string catalog = CatalogOf(requests.With(SceneryFile).at(0));

  ComeBack(player);
  EXPECT_THAT(requests.With("GET /catalogs/"), IsEmpty());

  player.Servers().Publish(catalog, SceneryFile, R"({"name": "Fair", "children": [{"name": "Kite"}]})");
  ComeBack(player);
  // ElementsAre checks the order too: first the list, then the one changed file, and nothing else.
  EXPECT_THAT(requests.With("GET /catalogs/"), ElementsAre(HasSubstr("catalog.json"), HasSubstr(SceneryFile)));
  EXPECT_THAT(Target("Kite").FindAll(), Not(IsEmpty()));
}

TEST(Start, StaticFilesThatFailAreTakenFromLastTime) {
  Player player("settler");
  player.WaitForTheGame();
  int files = player.Servers().Requests().Count("/Static/");
  // Counts over the whole log, which grows from start to start, so the loop below compares
  // differences.
  auto fromCache = [&] {
    return std::ranges::count_if(player.Logged(), [](auto& line) { return line.ends_with("(use cache)"); });
  };
  // With no static files at all, the loop would compare 0 with 0 and pass.
  ASSERT_GT(files, 0);

  // Each of them would spoil the next, if it were kept.
  for (auto how : {Fault::Kind::Garbage, Fault::Kind::Truncated, Fault::Kind::Error}) {
    auto before = fromCache();
    player.Servers().Break({.Route = "Solvarn/Configs/*", .How = how});
    ComeBack(player);
    EXPECT_EQ(fromCache() - before, files) << NameOf(how);
  }
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
}

TEST(Start, TheSameSeedGivesTheSameRun) {
  auto play = [] {
    Player player("mayor");
    player.WaitForTheGame();
    // Both values are copied into the pair before the player is destroyed, so the two runs are
    // compared after each has ended.
    return std::pair(player.Servers().Requests().With("/v1/"), The<Clock>().FrameCount());
  };
  EXPECT_EQ(play(), play());
}

}  // namespace journeys
