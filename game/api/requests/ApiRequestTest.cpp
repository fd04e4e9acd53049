/*
 * Checks the path of a request from its headers through repeated tries to the response, with a
 * fake transport that can answer, refuse, cut or stall. It covers who hears of a response and
 * when, which requests may be sent twice, and what becomes of them when the user or the owner has
 * gone. Names of reported errors gather in `Heard`, and some tests add their own entries to
 * compare the order.
 */
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/test/ApiFixture.h"
#include "game/config/game/GameConfig.h"

namespace api {

namespace {

using testing::ElementsAre;

struct ApiRequestTest : ApiFixture {
  ApiRequestTest() {
    AddTo(Game, The<ErrorHandler>().ErrorReceived().Subscribe(
                    [this](ErrorType type, bool) { Heard.push_back(std::string(NameOf(type))); }));
  }

  std::optional<std::string> Header(std::string_view name) const { return Servers->LastRequest().Headers.Find(name); }

  Ref<ApiUser> User = The<Api>().Get<ApiUser>();
  std::vector<std::string> Heard;
};

}  // namespace

TEST_F(ApiRequestTest, TellsWhoAsksOnlyWhereItIsWanted) {
  // No frame has to run before the headers are checked, as the request is built and sent within
  // `Execute` itself.
  User->Execute();
  EXPECT_EQ(User->Url(), "https://api.test/v1/user");
  EXPECT_EQ(Header("Authorization"), "Bearer T");
  EXPECT_EQ(Header("X-Metrovo-UUID"), "7");
  EXPECT_EQ(Header("X-Metrovo-DeviceID"), std::nullopt);

  auto version = The<Api>().Get<ApiVersionInfo>();
  version->Execute({"ANDROID", "1.2"});
  EXPECT_EQ(Header("Authorization"), std::nullopt);
  The<Api>().Get<UserTogglesInfo>()->Execute({"ANDROID", "1.2"});
  EXPECT_EQ(Header("Authorization"), "Bearer T");

  // A token that begins with "Fake" is sent as it is, without "Bearer", and even to an endpoint
  // that otherwise gets none.
  config::GameConfig::Instance()->UserConfig.Token = "Fake 5";
  // Without arguments it repeats the last body, so the platform and version are in the address
  // again.
  version->Execute();
  EXPECT_EQ(Header("Authorization"), "Fake 5");
  EXPECT_EQ(Servers->LastRequest().Url, "https://api.test/v2/app/version-info?platform=ANDROID&version=1.2");
}

TEST_F(ApiRequestTest, EveryoneHearsOfAResponseInTheirOrder) {
  Servers->Answer("v1/user", R"({"errorCode": "forbidden-location"})", 403);
  AddTo(Game, User->Callback().Subscribe([this](auto& response) { Heard.push_back(response->ErrorMessage); }));
  // Gets the test as an argument because a coroutine keeps its parameters, but not the captures of
  // its lambda.
  auto hear = [](ApiRequestTest* test, Failures failures) -> Task<> {
    auto response = co_await test->User->Execute(failures);
    test->Heard.push_back(std::to_string(response->StatusCode));
  };
  hear(this, Failures::Reported);
  Game.Frame();
  // The subscriber to `Callback` comes first, then the one who waits, and the error handler last.
  EXPECT_THAT(Heard, ElementsAre("Invalid response(403)", "403", "LocationError"));

  Heard.clear();
  hear(this, Failures::Silent);
  Game.Frame();
  EXPECT_THAT(Heard, ElementsAre("Invalid response(403)", "403"));
}

// `AtOnce` counts both requests together after half a second. A refused connection never reached
// the server, so even the post goes out three times. After a cut or a timeout it may have arrived,
// so only the get is repeated. A 503 has the get repeated at once, hence 3 requests by then, and
// its second answer is final.
TEST_F(ApiRequestTest, WhatMayHaveArrivedIsSentAgainOnlyIfItChangesNothing) {
  struct {
    FakeTransport::Rule Trouble;
    int AtOnce, Gets, Posts;
  } cases[] = {
      {[](HttpLine& line) { line.Refuse("down"); }, 2, 3, 3},
      {[](HttpLine& line) { line.Fail("cut"); }, 2, 3, 1},
      {[](HttpLine&) {}, 2, 3, 1},
      {[](HttpLine& line) { line.Answer({.Status = 503}); }, 3, 2, 1},
  };
  for (auto& [trouble, atOnce, gets, posts] : cases) {
    Servers->Requests.clear();
    Servers->On("", trouble);
    auto get = User->Execute(Failures::Silent), post = The<Api>().Get<ApiFortuneWheel>()->Execute();
    Game.Run(0.5f);
    EXPECT_EQ(Servers->Count(), atOnce) << "There is a pause before the next try, unless the server has answered";
    Game.Run(60);
    EXPECT_EQ(Servers->Count("v1/user"), gets);
    EXPECT_EQ(Servers->Count("wheel"), posts);
    EXPECT_FALSE(get.Result()->Success);
    EXPECT_FALSE(post.Result()->Success);
  }
  // The gets are silent, so what is heard comes from the posts, and it is expected for three of
  // the four cases.
  EXPECT_THAT(Heard, ElementsAre("UnknownError", "UnknownError", "UnknownError"));
}

TEST_F(ApiRequestTest, WhatTheGameAsksByItselfIsTriedUntilTheBackendAnswers) {
  // A 503 with a web page isn't taken for the backend's own answer, so the tries go on.
  Servers->Answer("", "<html>Come back later</html>", 503);
  struct Owner final : BaseDisposable {};
  auto owner = New<Owner>();
  auto answer = User->ExecuteUntilAnswered(*owner);
  Game.Run(60);
  EXPECT_FALSE(answer.IsDone());
  for (auto error : {"parse response error", "BadData"}) Game.ExpectError(error);
  // The text breaks off within the name. Its status is a success, yet it can't be read as JSON and
  // is asked for again.
  Servers->Answer("", R"({"name": "An)");
  Game.Run(15);
  EXPECT_FALSE(answer.IsDone());
  // Whatever follows the value.
  Servers->Answer("", R"({"name": "Ann"} of node 7)");
  Game.Run(15);
  EXPECT_EQ(answer.Result()->GetJson()["name"], "Ann");
  // A refusal with an error code in JSON does come from the backend and ends the tries.
  Servers->Answer("", R"({"errorCode": "not-yours"})", 404);
  EXPECT_EQ(Await(Game, User->ExecuteUntilAnswered(*owner))->StatusCode, 404);

  Servers->Refuse("");
  answer = User->ExecuteUntilAnswered(*owner);
  owner->Dispose();
  Game.Run(15);
  EXPECT_THROW(answer.Result(), OperationCancelled);
  EXPECT_THAT(Heard, testing::IsEmpty());
}

TEST_F(ApiRequestTest, NobodyGetsAnAnswerForTheUserBefore) {
  auto late = User->Execute();
  auto first = Servers->Requests.at(0);
  Session->Dispose();
  // With no session there is no configuration to build a request from, so it throws before
  // anything is sent. That is why the next user's request has index 1 below.
  EXPECT_THROW(User->Execute(), NullReference);

  auto next = AddTo(Game, New<ApiSession>(network::ClientConfig{.Host = "https://api.test", .UserToken = "U"}));
  auto own = User->Execute();
  // The late answer belongs to a session that has ended, so its task is cancelled instead of
  // getting Ann.
  first->Answer({.Body = R"({"name": "Ann"})"});
  Servers->Requests.at(1)->Answer({.Body = R"({"name": "Ben"})"});
  Game.Frame();
  EXPECT_THROW(late.Result(), OperationCancelled);
  EXPECT_EQ(own.Result()->GetJson()["name"], "Ben");
  EXPECT_THAT(Heard, testing::IsEmpty());
}

TEST_F(ApiRequestTest, OnlyASuccessIsWaitedFor) {
  Servers->Answer("v1/user", "", 404);
  EXPECT_THROW(Await(Game, User->GetAsync()), TransportFailure);
  EXPECT_THROW(Await(Game, User->ExecuteWithTimeOut(3, 15)), TransportFailure);
  // One request came from `GetAsync` and three from the three attempts. A 404 is final for each
  // attempt, so none is repeated on a lower level. A count of 0 still makes one attempt, the
  // fifth.
  EXPECT_EQ(Servers->Count(), 4);
  EXPECT_THROW(Await(Game, User->ExecuteWithTimeOut(0, 15)), TransportFailure);
  EXPECT_EQ(Servers->Count(), 5);

  Servers->Stall("v1/user");
  auto patient = User->ExecuteWithTimeOut(2, 5);
  // After 5 seconds the first attempt is given up, so at 6 the latest request is the second
  // attempt's.
  Game.Run(6);
  Servers->Requests.back()->Answer({});
  EXPECT_TRUE(Await(Game, patient)->Success);
}

TEST_F(ApiRequestTest, AResponseCanRepeatItsOwnRequest) {
  Servers->Answer("", "");
  auto reward = The<Api>().Get<ApiLevelUpReward>();
  auto fourth = Await(Game, reward->Execute({4}));
  Await(Game, reward->Execute({5}));
  // `Body` holds level 5 by now, but the response has kept the body it was asked with.
  fourth->RepeatRequest();
  EXPECT_TRUE(Servers->LastRequest().Url.ends_with("level-up/4/reward"));
}

TEST_F(ApiRequestTest, ThereIsOneObjectForEachEndpoint) {
  EXPECT_EQ(The<Api>().Get<ApiUser>(), User);
  EXPECT_NE(The<Api>().Create<ApiUser>(false), User);
  EXPECT_EQ(The<Api>().Get<ApiUser>(), User);
  auto next = The<Api>().Create<ApiUser>(true);
  EXPECT_EQ(The<Api>().Get<ApiUser>(), next);
}

}  // namespace api
