/*
 * Drives a JsonClient over a canned HTTP client, which records the calls and gives the responses
 * set by the tests. The tests cover both directions, what counts as an answer for each kind of
 * type, what reaches the log, and on which threads the work is done.
 */
#include "game/network/json/JsonClient.h"

#include "game/network/json/EmptyNetworkData.h"
#include "game/network/test/CannedHttpClient.h"

namespace network {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Its one field tells a purse with no coins from an answer that isn't a purse.
struct Purse {
  int Coins = 0;

  void Fields(engine::Fields& f) { f("coins", Coins); }
};

class JsonClientTest : public JsonClientFixture {
 protected:
  template <class T>
  Answer<T> Get(std::string body) {
    Respond(std::move(body));
    return Await(CallFor<T>(Client, {.Path = "v1/purse"}));
  }

  bool Put(Json body) {
    // The call has no reader, so only the status and the check for a web page decide.
    return Await(Client->Call({HttpMethod::Put, "v1/purse", [body] { return body; }}));
  }
};

TEST_F(JsonClientTest, SendsCompactTextBehindAByteOrderMark) {
  // The body isn't JSON, which does no harm as nothing parses it.
  Respond("not looked at", 204);

  EXPECT_TRUE(Put({{"a", 1}}));

  EXPECT_EQ(Http->Calls.at(0).Content, "\xEF\xBB\xBF{\"a\":1}");
}

TEST_F(JsonClientTest, SendsNothingWhenTheBodyCannotBeWritten) {
  EXPECT_FALSE(Put(nullptr));

  EXPECT_TRUE(Http->Calls.empty());
  // One entry says what failed, the other describes the exception, which names "content".
  EXPECT_THAT(Game.TakeErrors(),
              ElementsAre(HasSubstr("POST v1/purse error: can't serialize request as"), HasSubstr("content")));
}

TEST_F(JsonClientTest, FailsQuietlyWhereALowerLayerHasDealtWithIt) {
  // No response has been set for this call and the next. The third gets one, but its status is
  // bad.
  EXPECT_FALSE(Await(CallFor<Purse>(Client, {})));
  EXPECT_FALSE(Put(Json::object()));
  Respond("", 404);
  EXPECT_FALSE(Await(Client->Call({.Method = HttpMethod::Head})));
}

TEST_F(JsonClientTest, TellsAnAnswerOfZerosFromNone) {
  // The unknown key and the text after the object are both tolerated.
  EXPECT_EQ(Get<Purse>(R"({"coins": 0, "more": []} and more)").value().Coins, 0);
  EXPECT_TRUE(Get<std::vector<Purse>>("[]"));
  // A type without fields takes any object, so the check for known keys has to let it pass.
  EXPECT_TRUE(Get<EmptyNetworkData>(R"({"any": 1})"));
  EXPECT_EQ(Get<Json>("[1]"), Json::array({1}));
}

TEST_F(JsonClientTest, GarbageIsNoAnswer) {
  // The last three are valid JSON and fail for other reasons: "{}" and the error lack the key
  // "coins", and "few" is no number. "null" fails because a plain record was expected.
  for (std::string body : {"<html>Welcome</html>", R"({"coins": 1)", "", "null", "[]", "{}", R"({"error": "busy"})",
                           R"({"coins": "few"})"}) {
    EXPECT_FALSE(Get<Purse>(body)) << body;
    EXPECT_THAT(Game.TakeErrors(),
                ElementsAre(testing::EndsWith("parse response error, data: " + body), HasSubstr("v1/purse")));
  }
  EXPECT_FALSE(Get<JsonObject>("[]"));
  EXPECT_EQ(Game.TakeErrors().size(), 2);
  // No reader is involved here, so the page must be recognised by its text, even behind a line
  // break.
  Respond("\n<!DOCTYPE html>");
  EXPECT_FALSE(Put(Json::object()));
}

TEST_F(JsonClientTest, NothingIsNoErrorWhereAnAnswerMayBeAbsent) {
  // An empty body is treated like null. These types have no fields of their own, so `ReadAnswer`
  // returns an empty answer before it tries to convert anything.
  for (auto body : {"", "null"}) {
    EXPECT_FALSE(Get<std::vector<Purse>>(body));
    EXPECT_FALSE(Get<std::optional<Purse>>(body));
    EXPECT_FALSE(Get<Json>(body));
  }
}

TEST_F(JsonClientTest, LogsNeitherSecretsNorMegabytes) {
  // The first body breaks off inside a string, so secrets must be hidden in text that can't be
  // parsed, too. They stand in a token, in an address within a name and in an unfinished value.
  for (std::string body :
       {R"({"authToken": "SECRET", "name": "Ann <SECRET@mail.test>", "email": "SECRET)", R"([{"token": "SECRET"}])"}) {
    Get<Purse>(body);
    EXPECT_THAT(Game.TakeErrors(), ElementsAre(Not(HasSubstr("SECRET")), Not(HasSubstr("SECRET"))));
  }
  // A million characters come in, and each entry must stay below 20,000.
  Get<Purse>(std::string(1'000'000, '<'));
  EXPECT_THAT(Game.TakeErrors(), testing::Each(testing::SizeIs(testing::Lt(20'000))));
}

TEST_F(JsonClientTest, WritesAndParsesElsewhereAndOutlastsItsDisposal) {
  Respond("{}");
  std::thread::id writer, reader;
  auto call = Client->Call({
      .Method = HttpMethod::Post,
      .WriteBody = [&] { return writer = std::this_thread::get_id(), Json::object(); },
      .ReadAnswer = [&](const Json&) { reader = std::this_thread::get_id(); },
  });
  // Drops the fixture's reference and disposes the client while the call is under way.
  std::exchange(Client, nullptr)->Dispose();

  EXPECT_TRUE(Await(call));
  // An id made by default belongs to no thread, and would mean that the function hadn't run.
  EXPECT_THAT((std::array{writer, reader}),
              testing::Each(Not(testing::AnyOf(std::thread::id(), std::this_thread::get_id()))));
}

}  // namespace

}  // namespace network
