/*
 * Sends requests through a whole backend and checks the replies, the stored state, the pushed
 * texts and the files it leaves. Two routes of its own give the tests something to undo: one
 * grants, charges and draws luck, the other fails halfway. Time moves when a test moves it, and a
 * restart shows what has reached the disk.
 */
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/test/ErrorWatch.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

using enum HttpMethod;
using namespace std::chrono_literals;
using testing::HasSubstr;
using testing::Not;

// Does a bit of everything that a route can do.
ROUTE(Post, "test/trade/{coins}") {
  // Notifies and grants before it charges, so that a refused charge leaves something to undo.
  call.Notify({{"traded", true}});
  Grant(call, call.Body<Loot>());
  Charge(call, {.Coins = call.Path<int>("coins")});
  return {{"luck", call.Luck().Int(0, 1'000'000)}};
}

ROUTE(Post, "test/trade/crash") {
  Grant(call, {.Coins = 1});
  throw std::out_of_range("a slip");
}

TEST(Backend, LetsInOnlyWhoHasTheRightToken) {
  TestBackend backend;
  std::string player = "OAuth " + backend.Token, starter = fmt::format("Bearer {}", TestBackend::ControlToken);
  // Player routes take either scheme, merge routes just "Bearer". Control routes want the
  // starter's token and answer 403 instead of 401. "nobody" is looked up after the starter was let
  // in, while "v1/nothing" fails before a token is looked at. The player's id is 1, so listening
  // as user 2 is refused.
  std::tuple<std::string, std::string, int> cases[] = {
      {player, "v1/user", 200},
      {"Bearer " + backend.Token, "v1/user", 200},
      {"Bearer " + backend.Token, "merge/v1/clean/status", 200},
      {player, "merge/v1/clean/status", 401},
      {"", "v1/user", 401},
      {backend.Token, "v1/user", 401},
      {"OAuth ' OR '1'='1", "v1/user", 401},
      {starter, "v1/user", 401},
      {"", "v2/app/version-info", 200},
      {"OAuth wrong", "v2/app/version-info", 401},
      {starter, "control/players", 200},
      {player, "control/players", 403},
      {"", "control/players", 403},
      {starter, "control/players/nobody/state", 404},
      {player, "v1/nothing", 404},
      {player, "notifications?service=solvarn&user=1", 101},
      {player, "notifications?service=solvarn&user=2", 403},
      {"", "notifications?service=solvarn&user=1", 401},
  };
  for (auto& [authorization, path, status] : cases) {
    EXPECT_EQ(backend.SendAs(authorization, Get, path).Response.Status, status) << authorization << " at " << path;
  }
}

TEST(Backend, TokensEndWhenToldOrInTime) {
  TestBackend backend;
  backend.Control(Delete, "players/new/tokens");
  EXPECT_EQ(backend.Send(Get, "v1/user").Response.Status, 401);

  backend.SignIn("new");
  // Using the token on day 29 must not prolong it: a day later, 30 days after the sign-in, it has
  // ended.
  backend.Now += 29 * 24h;
  backend.Get("v1/user");
  backend.Now += 24h;
  EXPECT_EQ(backend.Send(Get, "v1/user").Response.Status, 401);
}

TEST(Backend, ARequestHappensWhollyOrNotAtAll) {
  TestBackend backend;
  Json before = backend.State();
  ErrorWatch errors;
  errors.Expect("a slip");

  // The player has 300 coins, so a charge of 301 fails after the fish were granted, and so does
  // "many", which is no number. "two" fails when the body is read, after the notification, and the
  // crash comes after a coin was granted.
  std::tuple<std::string, Json, int> failures[] = {
      {"test/trade/301", {{"Fish", 2}}, 400},
      {"test/trade/many", {{"Fish", 2}}, 400},
      {"test/trade/1", {{"Fish", "two"}}, 400},
      {"test/trade/crash", {}, 500},
  };
  for (auto& [path, body, status] : failures) EXPECT_EQ(backend.Send(Post, path, body).Response.Status, status) << path;
  EXPECT_EQ(backend.State(), before);
  EXPECT_THAT(backend.Pushed, testing::IsEmpty());

  // Spends exactly what there is: 300 - 300 leaves 0 coins, which must not be refused.
  backend.Post("test/trade/300", {{"Fish", 2}});
  backend.Restart();
  EXPECT_EQ(backend.State()["Wallet"], Json({{"Coins", 0}, {"Birds", 0}, {"Fish", 2}, {"Points", 0}}));
  EXPECT_THAT(backend.Pushed, testing::Contains(testing::Pair(1, R"({"traded":true})")));
}

TEST(Backend, EachPlayerHasAStateAndAClockOfTheirOwnUntilTheyStartAfresh) {
  TestBackend backend("settler");
  Json prepared = backend.State(), now = backend.Get("v1/timestamp"), id = backend.Get("v1/user")["id"];
  backend.Post("test/trade/100", Json::object());
  backend.Control(Post, "players/settler/time?seconds=90");
  EXPECT_EQ(backend.Get("v1/timestamp")["timestamp"], now["timestamp"].get<int64_t>() + 90);
  auto dateFor = [&](const std::string& authorization) {
    return backend.SendAs(authorization, Get, "v1/performance-settings").Response.Headers.Find("Date");
  };
  EXPECT_EQ(dateFor("OAuth " + backend.Token), "Mon, 03 Mar 2025 00:01:30 GMT");
  EXPECT_EQ(dateFor(""), std::nullopt) << "It would contradict the player's clock";

  backend.SignIn("new");
  EXPECT_EQ(backend.Get("v1/user/resources")["coinsAmount"], 300);
  EXPECT_EQ(backend.Get("v1/timestamp"), now);

  backend.SignIn("settler");
  EXPECT_NE(backend.State(), prepared);
  // This ends the token as well. The next sign-in finds the prepared state again, under a new id.
  backend.Control(Delete, "players/settler");
  EXPECT_EQ(backend.Send(Get, "v1/user").Response.Status, 401);
  backend.SignIn("settler");
  EXPECT_EQ(backend.State(), prepared);
  EXPECT_NE(backend.Get("v1/user")["id"], id);
}

TEST(Backend, APlayersNameFollowsTheLanguage) {
  TestBackend backend;
  EXPECT_EQ(backend.State()["Account"]["Name"], "Nina");
  // No new sign-in follows, so the name must not be fixed when the player is made.
  backend.Control(Put, "language/kk");
  EXPECT_EQ(backend.State()["Account"]["Name"], "Нұрай");
}

TEST(Backend, TheSameSeedGivesTheSameLuckAndARestartDoesNotRepeatIt) {
  auto play = [] {
    TestBackend backend;
    Json first = backend.Post("test/trade/0", Json::object());
    backend.Restart();
    return std::pair(first, backend.Post("test/trade/0", Json::object()));
  };
  auto run = play();
  // The number mixed into the seed is kept in the store and goes on after a restart, while a fresh
  // backend repeats both draws.
  EXPECT_NE(run.first, run.second);
  EXPECT_EQ(play(), run);
}

TEST(Backend, MisbehavesAsItIsToldUntilItIsRepaired) {
  TestBackend backend;
  auto meet = [&](Fault::Kind how) {
    // With `Times` at 1 the next line uses the fault up, so none is left over to meet the request
    // of a later kind.
    backend.Control(Post, "faults", ToJson(Fault{.Route = "test/*", .How = how, .Status = 503, .Times = 1}));
    return backend.Send(Post, "test/trade/1", Json::object());
  };
  auto coins = [&] { return backend.Get("v1/user/resources")["coinsAmount"]; };

  EXPECT_EQ(meet(Fault::Kind::Error).Response.Status, 503);
  EXPECT_THAT(meet(Fault::Kind::Garbage).Response.Body, HasSubstr("<html>"));
  EXPECT_EQ(meet(Fault::Kind::Silence).How, Reply::Delivery::Never);
  EXPECT_EQ(coins(), 300) << "None of these was carried out";

  EXPECT_EQ(meet(Fault::Kind::Slow).DelaySeconds, 5);
  EXPECT_EQ(meet(Fault::Kind::CutOff).How, Reply::Delivery::CutOff);
  EXPECT_THROW(ParseWireJson(meet(Fault::Kind::Truncated).Response.Body), BadData);
  EXPECT_THROW(ParseWireJson(meet(Fault::Kind::Corrupt).Response.Body), BadData);
  // Four requests at one coin each: 300 - 4 = 296, even where the client got no usable answer.
  EXPECT_EQ(coins(), 296) << "All of these were";

  // The fields left out keep their defaults: status 500, for as many requests as come. The control
  // route that repairs it is exempt from "*".
  backend.Control(Post, "faults", {{"route", "*"}});
  for (int i = 0; i < 2; ++i) EXPECT_EQ(backend.Send(Get, "v1/user").Response.Status, 500);
  backend.Control(Delete, "faults");
  backend.Get("v1/user");
}

TEST(Backend, NeitherTranscriptNorDatabaseGivesAwayAToken) {
  TestBackend backend;
  backend.Post("test/trade/7?why=fun", {{"Fish", 1}});

  std::string transcript = ReadFile(backend.Folder / "transcript");
  EXPECT_THAT(transcript, HasSubstr(R"(POST /test/trade/7?why=fun {"Fish":1} -> 200 {"luck":)"));
  EXPECT_THAT(transcript, Not(HasSubstr("@")));
  // Looks into each file of the folder, so whatever the database writes beside its main file is
  // covered too.
  for (auto& file : std::filesystem::directory_iterator(backend.Folder)) {
    EXPECT_EQ(ReadFile(file).find(backend.Token), std::string::npos) << file;
  }
}

TEST(Backend, NoTwoRoutesAnswerTheSameRequests) {
  std::set<std::pair<HttpMethod, std::string>> seen;
  // Compares the texts of the patterns, so "test/trade/crash" and "test/trade/{coins}" may stand
  // side by side.
  for (auto& route : Routes()) EXPECT_TRUE(seen.emplace(route.Method, route.Path.Text()).second) << route.Path.Text();
}

TEST(Backend, AMistakeInItsDataIsToldByFileAndField) {
  TestBackend backend;
  auto folder = backend.Folder / "data";
  // Works on a copy, since each mistake is written among the data as a player's file.
  std::filesystem::copy(GameFolder() / "standins/backend/data", folder, std::filesystem::copy_options::recursive);
  std::pair<std::string, std::string> mistakes[] = {
      {R"({"Walet": {}})", "there is no state 'Walet'"},
      {R"({"Wallet": {"Coin": 5}})", "Wallet: there is no field 'Coin'"},
      {R"({"Wallet": {"Coins": []}})", "Wallet.Coins"},
  };
  for (auto& [text, message] : mistakes) {
    WriteFile(folder / "players/typo.json", text);
    EXPECT_THAT([&] { RuleBook(folder, "en"); }, testing::ThrowsMessage<BadData>(HasSubstr("typo.json: " + message)));
  }
}

}  // namespace standins::backend
