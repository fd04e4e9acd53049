/*
 * Runs the parsers against a backend whose answers the tests choose, and checks what listeners
 * hear and how many requests were sent. Small parsers of purses, pinatas and names send requests
 * to the game's endpoints and read short JSON bodies. Callbacks and change events write lines such
 * as "a 5" into one list, so the order between them is checked as well. A test asks, answers a
 * request, lets the game run and then takes that list.
 */
#include "engine/net/Network.h"
#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/parsers/ApiDataParserInstances.h"
#include "game/api/parsers/ApiDataParserWithArgs.h"
#include "game/api/parsers/ApiSocketMessageParser.h"
#include "game/api/parsers/Ask.h"
#include "game/api/parsers/ParsedDataAggregator.h"
#include "game/api/test/ApiFixture.h"

namespace api {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Purse {
  int Coins = 0;

  void Fields(engine::Fields& f) { f("coins", Coins); }
};

class PurseParser final : public ApiDataParser<Purse> {
 public:
  PurseParser() : ApiDataParser(30) {}

 private:
  // `OnFailure` resets the note that somebody waits, so it is called once for each request that is
  // sent.
  void OnRequestData() override { Receive(The<Api>().Get<ApiUserResources>()->Execute(OnFailure())); }
  // A body that can't be read throws before the assignment, which leaves the old purse in place.
  void OnParseJson(const Json& data) override { Data = FromJson<Purse>(data); }
};

// What a pinata of some id holds.
template <bool DontSave>
class PinataParser final : public ApiDataParserWithArgs<Purse, std::string> {
 public:
  PinataParser() : ApiDataParserWithArgs(30, DontSave) {}

 private:
  void OnRequestData(const std::string& id) override {
    Receive(The<Api>().Get<ApiGetPinata>()->Execute({id}, Failures::Silent), id);
  }
  // Stores without an event, because `DataIsReady` announces the answer right after this;
  // `SetData` with its last flag set would announce it twice.
  void OnParseJson(const Json& data, const std::string& id) override { SetDataInternal(FromJson<Purse>(data), id); }
};

class NameParser final : public ApiDataParserInstances<int64_t, std::string> {
  void OnRequestData(const std::vector<int64_t>& ids) override {
    Receive(The<Api>().Get<ApiMetas>()->Execute({ids}, Failures::Silent), ids);
  }
  // JSON keys are text, so each id is turned back into a number. Names read before an entry that
  // throws stay in `Data`, though those who wait are told of a failure.
  void OnParseJson(const Json& data) override {
    for (auto& [id, name] : data.items()) Data[std::stoll(id)] = name.get<std::string>();
  }
};

class LevelMessageParser final : public ApiSocketMessageParser<int> {
 public:
  LevelMessageParser() : ApiSocketMessageParser("level-up") {}

 private:
  int Parse(const Json& message) const override { return FromJson<int>(message); }
};

struct ParsersTest : ApiFixture {
  ParsersTest() {
    AddTo(Game, Parser->DataChanged().Subscribe([this](const Purse& purse) { Hear("changed", purse); }));
  }

  // An empty optional is written as -1, which keeps it apart from the blank purse with 0 coins
  // that `ApiDataParser` leaves after a failure.
  void Hear(std::string_view what, const std::optional<Purse>& purse) {
    Heard.push_back(fmt::format("{} {}", what, purse ? purse->Coins : -1));
  }
  auto Listener(std::string what) {
    return [this, what](const std::optional<Purse>& purse) { Hear(what, purse); };
  }
  // Answers the latest request only; tests with several under way reach the earlier ones through
  // `Servers->Requests`. The frame lets the waiting parser take in the answer before the test
  // looks.
  void Answer(std::string body, int status = 200) {
    Servers->Requests.back()->Answer({.Status = status, .Body = std::move(body)});
    Game.Frame();
  }
  // Empties the list, so each check covers just what was heard since the one before.
  std::vector<std::string> TakeHeard() { return std::exchange(Heard, {}); }

  Ref<PurseParser> Parser = The<ApiData>().Get<PurseParser>();
  std::vector<std::string> Heard;
};

}  // namespace

TEST_F(ParsersTest, OneAnswerServesAllWhoWaitAndStaysFreshForAWhile) {
  Parser->RequestData(false, Listener("a"));
  // Even a forced question joins the one under way, so a single answer serves both.
  Parser->RequestData(true, Listener("b"));
  EXPECT_THAT(TakeHeard(), IsEmpty());
  Answer(R"({"coins": 5})");
  EXPECT_THAT(TakeHeard(), ElementsAre("a 5", "b 5", "changed 5"));

  Game.Run(20);
  Parser->RequestData(false, Listener("fresh"));
  // An answer from what is known also fires the change event, after the callback.
  EXPECT_THAT(TakeHeard(), ElementsAre("fresh 5", "changed 5"));
  EXPECT_EQ(Servers->Count(), 1);
  // The reply at 20 seconds sent nothing and so left the time of the last request alone: 20 + 11 =
  // 31 is past the cooldown of 30.
  Game.Run(11);
  Parser->RequestData(false, Listener("old"));
  EXPECT_EQ(Servers->Count(), 2);
  EXPECT_THAT(TakeHeard(), IsEmpty());
}

TEST_F(ParsersTest, WhatIsDirtyOrForcedIsFetched) {
  Servers->Answer("", R"({"coins": 5})");
  // The second round finds the data fresh, which is why the count is still 1 below.
  for (int i = 0; i < 2; ++i) EXPECT_EQ(Await(Game, Ask<PurseParser>(false))->Coins, 5);
  Parser->SetDirty();
  EXPECT_TRUE(Parser->IsRequestNeed());
  EXPECT_EQ(Servers->Count(), 1);
  // The first round is sent because of the dirty mark, the second because it is forced: 1 + 2 = 3
  // requests.
  for (bool isForced : {false, true}) {
    Parser->RequestData(isForced);
    Game.Frame();
    EXPECT_FALSE(Parser->IsRequestNeed());
  }
  EXPECT_EQ(Servers->Count(), 3);
  // With sending switched off, even a forced question is answered from what is there, before the
  // network is looked at.
  The<ApiData>().ParsersSendRequests = false;
  Parser->RequestData(true);
  EXPECT_EQ(Servers->Count(), 3);
}

TEST_F(ParsersTest, AnAnswerFromBeforeAChangeIsFollowedByAnother) {
  // Both ways of reporting a change while a question is under way: `SetDirty` alone, and
  // `RequestAnew`, whose task must wait for the second answer.
  for (bool isAsked : {false, true}) {
    Parser->RequestData(true, Listener("a"));
    int before = Servers->Count();
    auto answered = isAsked ? Parser->RequestAnew() : Task<bool>::Done(true);
    if (!isAsked) Parser->SetDirty();
    EXPECT_EQ(Servers->Count(), before);
    Answer(R"({"coins": 5})");
    EXPECT_THAT(TakeHeard(), ElementsAre("a 5", "changed 5"));
    // The mark survives the overtaken answer, and that is what makes the parser send the follow-up
    // by itself.
    EXPECT_TRUE(Parser->IsRequestNeed());
    EXPECT_EQ(answered.IsDone(), !isAsked) << "That answer is from before the change";
    EXPECT_EQ(Servers->Count(), before + 1);
    Answer(R"({"coins": 3})");
    EXPECT_THAT(TakeHeard(), ElementsAre("changed 3"));
    EXPECT_FALSE(Parser->IsRequestNeed());
    EXPECT_TRUE(answered.Result());
  }
  // Nothing is under way here, so this question is sent at once and its own failure completes the
  // task with false.
  auto failed = Parser->RequestAnew();
  Answer("", 404);
  EXPECT_FALSE(failed.Result());
}

TEST_F(ParsersTest, AChangeInATunnelIsAskedForAfterIt) {
  The<Network>().SetOffline(true);
  // No callback waits in this case; the dirty mark alone makes the parser ask once the network is
  // back.
  Parser->RequestAnew();
  EXPECT_EQ(Servers->Count(), 0);
  The<Network>().SetOffline(false);
  Game.Run(0.1f);
  Answer(R"({"coins": 6})");
  EXPECT_THAT(TakeHeard(), ElementsAre("changed 6"));
}

TEST_F(ParsersTest, AnUnreadableAnswerIsAFailureAndTheNextOneIsFetched) {
  // Broken JSON, a field of the wrong type, an empty body and an error status all end the same
  // way: a blank purse and no change event. As the last request failed, each round sends a new one
  // well within the 30 seconds, four in all.
  for (auto [body, status] : {std::pair("<html>", 200), {R"({"coins": "few"})", 200}, {"", 200}, {"", 404}}) {
    Parser->RequestData(false, Listener("a"));
    Answer(body, status);
    EXPECT_THAT(TakeHeard(), ElementsAre("a 0")) << body;
  }
  Game.TakeErrors();
  EXPECT_EQ(Servers->Count(), 4);
}

TEST_F(ParsersTest, WhoWaitsHearsOfAFailureAndTheNextAnswerComesByItself) {
  int told = 0;
  AddTo(Game, The<ErrorHandler>().ErrorReceived().Subscribe([&] { ++told; }));
  Servers->Answer("", "", 500);
  for (int i = 1; i <= 2; ++i) {
    Parser->RequestData(false, Listener("a"));
    // The parser goes on asking during these 20 seconds, but silently, so the error count rises by
    // one for each listener and not for each attempt.
    Game.Run(20);
    EXPECT_THAT(TakeHeard(), ElementsAre("a 0"));
    EXPECT_EQ(told, i);
  }
  Servers->Answer("", R"({"coins": 5})");
  // Nobody asks in this stretch; the parser's own next attempt brings the purse.
  Game.Run(15);
  EXPECT_THAT(TakeHeard(), ElementsAre("changed 5"));
  // Once an attempt has succeeded, the repeated questions stop.
  int asked = Servers->Count();
  Game.Run(20);
  EXPECT_EQ(Servers->Count(), asked);
}

TEST_F(ParsersTest, WhoJoinsASilentQuestionHearsOfItsFailureWithTheNext) {
  int told = 0;
  AddTo(Game, The<ErrorHandler>().ErrorReceived().Subscribe([&] { ++told; }));
  Parser->RequestAnew(Failures::Silent);
  // Joins a request that was already sent as silent. That one's failure can't be reported any
  // more, so the note that somebody waits is kept for the next request.
  Parser->RequestData(false, Listener("a"));
  Servers->Answer("", "", 500);
  Answer("", 500);
  Game.Frame();
  EXPECT_THAT(TakeHeard(), ElementsAre("a 0"));
  Game.Run(20);
  // The second request uses up the note and is reported; those after it are silent again, so the
  // count stays at 1.
  EXPECT_EQ(told, 1);
}

TEST_F(ParsersTest, AFailureTakesNothingAway) {
  Parser->SetData({.Coins = 5}, true);
  // Drops the "changed 5" that `SetData` has caused.
  TakeHeard();
  Parser->RequestData(true, Listener("a"));
  Answer("", 404);
  EXPECT_THAT(TakeHeard(), ElementsAre("a 5"));
}

TEST_F(ParsersTest, WhoAsksWithoutANetworkIsToldWithTheNextAnswer) {
  The<Network>().SetOffline(true);
  Parser->RequestData(false, Listener("a"));
  The<Network>().SetOffline(false);
  // This caller finds the network back and sends the request itself. The first one still waits in
  // the same list, so both are told, in the order they asked.
  Parser->RequestData(false, Listener("b"));
  Answer(R"({"coins": 5})");
  EXPECT_THAT(TakeHeard(), ElementsAre("a 5", "b 5", "changed 5"));
}

TEST_F(ParsersTest, TheNextAnswerIsAskedForAsSoonAsThereIsANetwork) {
  The<Network>().SetOffline(true);
  Parser->RequestData(true, Listener("a"));
  // However long the network is away, nothing is sent. Afterwards a tenth of a second is enough,
  // without another caller.
  Game.Run(20);
  EXPECT_EQ(Servers->Count(), 0);
  The<Network>().SetOffline(false);
  Game.Run(0.1f);
  Answer(R"({"coins": 6})");
  EXPECT_THAT(TakeHeard(), ElementsAre("a 6", "changed 6"));
}

TEST_F(ParsersTest, SoIsWhatWasAskedForWithArgumentsOrByIds) {
  auto pinatas = The<ApiData>().Get<PinataParser<false>>();
  auto names = The<ApiData>().Get<NameParser>();
  std::string found;
  The<Network>().SetOffline(true);
  pinatas->RequestData(false, "x", Listener("x"));
  // Shares the wait of the first, as both belong to the same argument. With the one for names that
  // makes two requests.
  pinatas->RequestData(false, "x", Listener("x again"));
  names->RequestData({2}, [&](const NameParser::Records& records) { found = records.at(2).value_or("?"); });
  Game.Run(20);
  EXPECT_EQ(Servers->Count(), 0);
  The<Network>().SetOffline(false);
  Game.Run(0.1f);
  ASSERT_EQ(Servers->Count(), 2);
  Servers->Requests.front()->Answer({.Body = R"({"coins": 5})"});
  Answer(R"({"2": "two"})");
  EXPECT_THAT(TakeHeard(), ElementsAre("x 5", "x again 5"));
  EXPECT_EQ(found, "two");
}

TEST_F(ParsersTest, NothingIsLeftForTheNextPlayer) {
  The<Network>().SetOffline(true);
  // Leaves a listener waiting for the network, while the pinata's request below is really under
  // way. Neither may reach the next player.
  Parser->RequestData(false, Listener("never"));
  The<Network>().SetOffline(false);
  The<ApiData>().Get<PinataParser<false>>()->RequestData(false, "x", Listener("late"));
  Parser->SetData({.Coins = 7}, true);
  TakeHeard();

  Session->Dispose();
  AddTo(Game, New<ApiSession>(network::ClientConfig{.Host = "https://api.test", .UserToken = "U"}));
  // Answers the pinata's request from before the change of player; its parser is disposed by now
  // and ignores the answer.
  Answer(R"({"coins": 5})");
  auto own = The<ApiData>().Get<PurseParser>();
  EXPECT_FALSE(own->GetLoadedData());
  own->RequestData(false, Listener("own"));
  Answer(R"({"coins": 1})");
  // No "changed 1" is heard, because the fixture subscribed to the parser of the last player.
  EXPECT_THAT(TakeHeard(), ElementsAre("own 1"));
  // One request is the pinata's, the other is that of the new parser.
  EXPECT_EQ(Servers->Count(), 2) << "The last player's parser has asked on behalf of this one";
}

TEST_F(ParsersTest, EachArgumentHasDataOfItsOwn) {
  auto pinatas = The<ApiData>().Get<PinataParser<false>>();
  AddTo(Game, pinatas->DataChanged().Subscribe(
                  [this](const std::optional<Purse>& purse, const std::string& id) { Hear("changed " + id, purse); }));
  pinatas->RequestData(false, "x", Listener("x"));
  pinatas->RequestData(true, "x", Listener("x"));
  EXPECT_EQ(Servers->Count(), 1);
  Answer(R"({"coins": 5})");
  pinatas->RequestData(false, "y", Listener("y"));
  EXPECT_EQ(Servers->Count(), 2);
  Answer("", 404);
  EXPECT_THAT(TakeHeard(), ElementsAre("x 5", "x 5", "changed x 5", "y -1", "changed y -1"));

  // This mark holds for one request of whatever argument. The question for y uses it up, so x
  // counts as fresh and is answered at once with its 5.
  pinatas->SetDirty();
  pinatas->RequestData(false, "y");
  Answer(R"({"coins": 6})");
  pinatas->RequestData(false, "x", Listener("x"));
  EXPECT_THAT(TakeHeard(), ElementsAre("changed y 6", "x 5", "changed x 5"));

  // The entry of x takes the place of y's, whose 6 is lost, and x itself is unknown afterwards.
  pinatas->ReplaceTokenKey("x", "y");
  EXPECT_EQ(pinatas->GetLoadedData("y")->Coins, 5);
  EXPECT_FALSE(pinatas->GetLoadedData("x"));
}

TEST_F(ParsersTest, WhatDoesSomethingIsSentEachTimeAndForgetsNobody) {
  auto pinatas = The<ApiData>().Get<PinataParser<true>>();
  pinatas->RequestData(false, "x", Listener("x"));
  pinatas->RequestData(false, "y", Listener("y"));
  // Answers y first. Its data is then forgotten, but the entry of x has to stay, since its
  // listener still waits.
  Answer(R"({"coins": 6})");
  Servers->Requests.front()->Answer({.Body = R"({"coins": 5})"});
  Game.Frame();
  EXPECT_THAT(TakeHeard(), ElementsAre("y 6", "x 5"));
  EXPECT_FALSE(pinatas->GetLoadedData("x"));
  pinatas->RequestData(false, "x");
  // Nothing was kept of x, so asking again within the cooldown sends a third request.
  EXPECT_EQ(Servers->Count(), 3);
}

TEST_F(ParsersTest, RecordsAreAskedForOnceAndComeTogether) {
  auto names = The<ApiData>().Get<NameParser>();
  std::vector<std::string> heard;
  auto hear = [&](const NameParser::Records& records) {
    std::string all;
    for (auto& [id, name] : records) all += fmt::format("{}{} ", id, name.value_or("?"));
    heard.push_back(all);
  };
  names->SetData({{1, "one"}});
  // No ids need no request: the callback gets an empty set at once.
  names->RequestData({}, hear);
  names->RequestData({1, 1}, hear);
  // The repeated 1 counts once and is known already, so only 2 is sent, and the callback waits for
  // both.
  names->RequestData({1, 1, 2}, hear);
  EXPECT_EQ(Servers->LastRequest().Body, R"({"ids":[2]})");
  // 2 is already being asked for, so this order joins that request and sends just 3.
  names->RequestData({3, 2}, hear);
  EXPECT_EQ(Servers->LastRequest().Body, R"({"ids":[3]})");
  Servers->Requests.front()->Answer({.Body = R"({"2": "two"})"});
  // The backend knows no 3, which still counts as an answer: the id comes without a record.
  // Records stand in the order they arrived, hence 2 before 3.
  Answer("{}");
  EXPECT_THAT(heard, ElementsAre("", "1one ", "1one 2two ", "2two 3? "));
}

TEST_F(ParsersTest, AnAggregationNeedsAllAndEndsWithTheFirstFailure) {
  auto data = New<ParsedDataAggregator>();
  auto aggregate = [&] {
    // The last `Add` is ignored because the purse is in the list already, so its forced question
    // stands.
    data->Add<PurseParser>(true).Add<PinataParser<false>>(true, "x").Add<PurseParser>(false);
    data->Aggregate([this] { Heard.push_back("success"); }, [this] { Heard.push_back("failure"); });
  };
  aggregate();
  // Does nothing while the first round runs, which leaves two requests: the purse's, then the
  // pinata's.
  aggregate();
  EXPECT_EQ(Servers->Count(), 2);
  Answer(R"({"coins": 6})");
  EXPECT_THAT(TakeHeard(), IsEmpty());
  Servers->Requests.front()->Answer({.Body = R"({"coins": 5})"});
  Game.Frame();
  // The aggregation ends inside the purse's callbacks, so success is heard before the change
  // event.
  EXPECT_THAT(TakeHeard(), ElementsAre("success", "changed 5"));
  EXPECT_EQ(data->DataOf<PurseParser>()->Coins, 5);
  EXPECT_EQ(data->DataOf<PinataParser<false>>()->Coins, 6);

  aggregate();
  Answer("", 404);
  // The round has already failed, so the purse's answer doesn't count for it; the parser itself
  // still takes it and announces the change.
  Servers->Requests.at(2)->Answer({.Body = R"({"coins": 5})"});
  Game.Frame();
  EXPECT_THAT(TakeHeard(), ElementsAre("failure", "changed 5"));
}

TEST_F(ParsersTest, ANotificationIsReadByItsOwnParserAlone) {
  auto parser = New<LevelMessageParser>();
  std::vector<int> levels;
  AddTo(Game, parser->OnMessageParsed().Subscribe([&](int level) { levels.push_back(level); }));
  // The content is JSON within a string and is parsed a second time, from "4" to 4.
  parser->OnMessageReceived(R"({"operation": "level-up", "message": "4"})");
  parser->OnMessageReceived(R"({"operation": "level-down", "message": "3"})");
  EXPECT_THAT(levels, ElementsAre(4));
}

}  // namespace api
