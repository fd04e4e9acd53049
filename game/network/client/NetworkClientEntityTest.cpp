/*
 * Drives a whole NetworkClientEntity against a fake transport and a game whose time the tests
 * advance by hand. The fixture signs in with a default config and gathers in `Errors` what OnError
 * tells. Tests set an answer or a refusal, make calls and then compare the results, the gathered
 * errors and the log. An answer stays in force until it is replaced.
 */
#include "game/network/client/NetworkClientEntity.h"

#include "engine/base/Log.h"
#include "engine/net/Network.h"
#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"

namespace network {

using enum ClientErrorType;
using testing::ElementsAre;
using testing::IsEmpty;

struct NetworkClientTest : testing::Test {
  NetworkClientTest() { SignIn({.Host = "https://api.test//", .UserToken = "secret"}); }

  // Can be called again within a test to change the config. The old client is disposed of first,
  // but `Errors` is kept.
  void SignIn(ClientConfig config) {
    if (Client) Client->Dispose();
    Client = New<NetworkClientEntity>({.Config = std::move(config), .IsNetworkAvailable = IsAvailable});
    AddTo(Game, Client->OnError().Subscribe([this](const ClientErrorData& error) { Errors.push_back(error); }));
  }

  Task<bool> Get(std::string path) { return Client->Call({.Path = std::move(path)}); }
  Task<bool> Post(std::string path) {
    return Client->Call({HttpMethod::Post, std::move(path), [] { return Json{{"coins", 3}}; }});
  }

  const ClientErrorData Disconnect{.Error = InternetError, .ClientReason = "disconnect"};
  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Ref<Property<bool>> IsAvailable = New<Property<bool>>(true);
  Ref<NetworkClientEntity> Client;
  std::vector<ClientErrorData> Errors;
};

TEST_F(NetworkClientTest, CallsAsTheUserAndKeepsTheTokenOutOfTheLog) {
  std::vector<std::string> log;
  auto listening = Log::Listen([&](const LogEntry& entry) { log.push_back(entry.Message); });
  Servers->Answer("", "{}");
  EXPECT_TRUE(Await(Game, Post("v1/buy")));
  // Ends the listening before the checks, so that the log holds just what the call wrote.
  listening->Dispose();

  // Exactly two headers: the device and user ids that the config leaves empty must not be sent as
  // empty headers.
  EXPECT_THAT(
      std::vector(Servers->LastRequest().Headers.begin(), Servers->LastRequest().Headers.end()),
      ElementsAre(testing::Pair("Authorization", "OAuth secret"), testing::Pair("Content-Type", "application/json")));
  EXPECT_THAT(log, ElementsAre(R"(POST https://api.test/v1/buy {"coins":3})"));
  EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(NetworkClientTest, TellsWhatAStatusMeansBeforeItsCallerGoesOn) {
  struct Case {
    int Status;
    std::string Body;
    ClientErrorType Type;
    std::optional<std::string> Code;
  };
  // The fourth body names two known errors, and the one listed first in the table wins, while the
  // code is still "no". The location error is found in plain text, which yields no code. Capital
  // letters defeat the search, yet that code is passed on. A 500 has no entry, so the text in its
  // page doesn't count.
  Case cases[] = {
      {400, R"({"code": "mini-game-level-out-of-sync"})", OutOfSync, "mini-game-level-out-of-sync"},
      {400, R"({"code": 17})", ServerError, "17"},
      {401, "", AuthError},
      {403, R"({"code": "no", "message": "user-not-in-whitelist, kelvor-oauth-exception"})", WhitelistError, "no"},
      {403, "user-not-in-whitelist forbidden-location", LocationError},
      {403, R"(["kelvor-oauth-exception"])", AuthError},
      {403, R"({"code": "Forbidden-Location"})", UnknownError, "Forbidden-Location"},
      {404, R"({"code": null})", NotFound},
      {500, "<html>forbidden-location</html>", UnknownError},
  };
  for (auto& [status, body, type, code] : cases) {
    Servers->Answer("", body, status);
    EXPECT_FALSE(Await(Game, Get("v1/user")));
    // Emptying `Errors` here keeps the cases apart. That the error is there already shows it came
    // no later than the call's result.
    EXPECT_THAT(std::exchange(Errors, {}), ElementsAre(ClientErrorData{type, status, code})) << body;
    EXPECT_THAT(Game.TakeErrors(), ElementsAre(testing::HasSubstr(fmt::format("failed with code {}", status))));
  }

  // The 500 of the last case is still in force, but a failed HEAD tells the listeners nothing.
  EXPECT_FALSE(Await(Game, Client->Call({HttpMethod::Head, "v1/user"})));
  EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(NetworkClientTest, ABackendThatDiesOrHangsIsReportedOnce) {
  // The request timeout is 30 seconds: after 29 nothing has happened, and within 2 more the call
  // has failed.
  auto hanging = Get("v1/hanging");
  Game.Run(29);
  EXPECT_THAT(Errors, IsEmpty());
  EXPECT_FALSE(Await(Game, hanging, 2));
  EXPECT_THAT(Errors, ElementsAre(Disconnect));

  Servers->Refuse("");
  EXPECT_THAT(Await(Game, WhenAll(std::vector{Get("v1/a"), Post("v1/b")})), ElementsAre(false, false));
  // Still the one error from the timeout, although two more calls were refused. The three requests
  // show that none was repeated.
  EXPECT_EQ(Errors.size(), 1);
  EXPECT_EQ(Servers->Count(), 3);
}

TEST_F(NetworkClientTest, OfWhatIsAskedQuietlyOnlyAnExpiredTokenIsTold) {
  auto ask = [&] { return Await(Game, Quietly(Client)->Call({.Path = "v1/user"})); };
  Servers->Answer("", "{}");
  EXPECT_TRUE(ask());
  Servers->Answer("", "", 500);
  EXPECT_FALSE(ask());
  Servers->Refuse("");
  EXPECT_FALSE(ask());
  EXPECT_THAT(Errors, IsEmpty());

  // Nor does it take the place of what is told once.
  EXPECT_FALSE(Await(Game, Get("v1/user")));
  // The quiet refusal above must not have used up the single report of a disconnect, or this list
  // would be empty.
  EXPECT_THAT(std::exchange(Errors, {}), ElementsAre(Disconnect));

  Servers->Answer("", "", 401);
  EXPECT_FALSE(ask());
  EXPECT_THAT(Errors, ElementsAre(ClientErrorData{AuthError, 401}));
  // The quiet 500 and the quiet 401 are both logged as errors; the refusals are not.
  EXPECT_THAT(Game.TakeErrors(), testing::SizeIs(2));
}

TEST_F(NetworkClientTest, AShortLossOfTheNetworkIsForgivenAndALongOneEndsAllCalls) {
  Servers->Answer("", "");
  // With game time standing still, the test passes only if the checks and waits run on real time.
  The<Clock>().SetTimeScale(0);
  // Each loss of 9.8 seconds stays below the threshold of 10, and the waiting call is answered
  // afterwards. Two in a row, 19.6 seconds together, show that the count starts again in between.
  for (int tunnel = 0; tunnel < 2; ++tunnel) {
    The<Network>().SetOffline(true);
    auto call = Get("v1/user");
    Game.Run(9.8f);
    The<Network>().SetOffline(false);
    Game.Run(1);
    EXPECT_TRUE(call.Result());
  }

  // Who goes on playing after a longer one is answered again, and hears of the next.
  for (int tunnel = 0; tunnel < 2; ++tunnel) {
    The<Network>().SetOffline(true);
    auto call = Get("v1/user");
    // Past the threshold the waiting call has ended without success, and the next one fails at
    // once, with no time run.
    Game.Run(12);
    EXPECT_FALSE(call.Result());
    EXPECT_FALSE(Get("v1/user").Result());
    The<Network>().SetOffline(false);
    // Long enough for a check, made every half second, to notice that the network is back.
    Game.Run(1);
    EXPECT_TRUE(Await(Game, Get("v1/user")));
  }
  // One error for each long loss, though two calls failed in each, and none for the short ones.
  EXPECT_THAT(Errors, ElementsAre(Disconnect, Disconnect));
}

// Without a host no request can be built. Unlike a disconnect, this error is told for every call,
// hence twice for two.
TEST_F(NetworkClientTest, EachCallThatCannotBeMadeIsARequestError) {
  Game.ExpectError("'Host' must not be missing");
  Game.ExpectError("error due GET v1/user\n");
  SignIn({});
  for (int i = 0; i < 2; ++i) EXPECT_FALSE(Await(Game, Get("v1/user")));
  ClientErrorData requestError{.Error = InternetError, .ClientReason = "request error"};
  EXPECT_THAT(Errors, ElementsAre(requestError, requestError));
}

TEST_F(NetworkClientTest, CallsOutlastItAndTheirErrorsReachNobody) {
  auto refused = Get("v1/user"), farewell = Post("v1/farewell");
  // Drops the test's own reference too, so that nothing but the calls under way can keep the
  // layers alive.
  std::exchange(Client, nullptr)->Dispose();
  Game.Run(5);
  Game.ExpectError("code 401 (Unauthorized)");
  Servers->Requests.at(0)->Answer({.Status = 401});
  Servers->Requests.at(1)->Answer({});
  EXPECT_FALSE(Await(Game, refused));
  EXPECT_TRUE(Await(Game, farewell));
  // The 401 was logged, as expected above, but the disposed entity's listeners hear nothing of it.
  EXPECT_THAT(Errors, IsEmpty());
  EXPECT_THAT(Game.Survivors(), IsEmpty());
}

TEST_F(NetworkClientTest, GoesThroughTheProxyOfTheProfile) {
  using Proxy = std::tuple<std::string, std::string, std::string>;
  std::pair<ClientProxyConfig, Proxy> cases[] = {
      {{" ", "3128"}, {}},
      {{"proxy.test", "3128", "ann", "word"}, {"http://proxy.test:3128", "ann", "word"}},
      {{"https://proxy.test", "", "ann"}, {"https://proxy.test", "", ""}},
      {{"httpgate.test"}, {"http://httpgate.test", "", ""}},
  };
  for (auto& [config, expected] : cases) {
    SignIn({.Host = "https://api.test", .Proxy = config});
    // The task is not awaited: the request has been sent by the time the call returns.
    Get("v1/user");
    auto proxy = Servers->LastRequest().Proxy.value_or(HttpProxy());
    EXPECT_EQ(Proxy(proxy.Address, proxy.Login, proxy.Password), expected);
  }
}

}  // namespace network
