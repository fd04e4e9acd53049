/*
 * Checks how messages are read and written, and plays whole exchanges between the messengers of a
 * client and a test host. The exchanges share one pattern: ask or deliver, let frames pass, then
 * look at the task, the pending requests or the count of responses.
 */
#include "engine/frame/Clock.h"
#include "engine/test/TestGame.h"
#include "game/host/test/TestHost.h"

namespace host {

namespace {

constexpr std::string_view SomeId = "0f8fad5b-d9cb-469f-a165-70867728950e";

// Keeps what it is asked, to answer when the test says so.
struct PatientHandler final : Object, IMessageHandler {
  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override {
    // The exchange resets the flag, so just the next request fails and later ones are kept.
    if (std::exchange(Fails, false)) throw Failure("not today");
    // Copies both arguments, since the references may be gone when the test answers later.
    Waiting.push_back([=] { Answer(request, onComplete); });
  }

  bool Fails = false;
  std::vector<std::function<void()>> Waiting;
};

struct MessagingTest : testing::Test {
  Task<NativeMessage> Ask(std::optional<float> timeout = {}) {
    return Client->Output()->SendRequest(NativeMessage::CreateRequest("PING"), timeout);
  }

  TestGame Game;
  TestHost Host;
  Ref<INativeClient> Client = Host.Client();
};

}  // namespace

TEST(NativeMessage, IsReadLenientlyAndWrittenInOneForm) {
  auto request = NativeMessage::Parse(
      R"({"name": "PING", "more": 1, "payload": null, "trackId": "0F8FAD5B-D9CB-469F-A165-70867728950E", "type": "REQUEST"})");
  // The upper-case id and type come out in lower case, while the unknown member and the null
  // payload are dropped.
  EXPECT_EQ(request.ToJson(), fmt::format(R"({{"type":"request","trackId":"{}","name":"PING"}})", SomeId));
  EXPECT_EQ(NativeMessage::Parse(fmt::format(R"({{"type":0,"trackId":"{}","name":"PING"}})", SomeId)), request);

  EXPECT_EQ(
      request.CreateResponse({{"a", 1}}, NativeMessageError()).ToJson(),
      fmt::format(R"({{"type":"response","trackId":"{}","name":"PING","payload":{{"a":1}},"error":{{"name":null}}}})",
                  SomeId));
  EXPECT_THROW(request.CreateResponse().CreateResponse(), ArgumentError);
}

TEST(NativeMessage, WhatIsNoMessageIsRefusedWithoutBeingQuoted) {
  Json good{{"type", "request"}, {"trackId", SomeId}, {"name", "secret"}};
  std::vector<std::string> texts{"", "[]", R"({"payload": {"token": "secret)"};
  for (const char* change : {R"({"type": null})", R"({"type": 2})", R"({"type": "secret"})", R"({"trackId": null})",
                             R"({"trackId": "secret"})", R"({"name": null})", R"({"payload": "secret"})",
                             R"({"error": {"name": "secret"}})"}) {
    Json data = good;
    // In a merge patch null removes a key, so a null type here tests a message without one.
    data.merge_patch(ParseJson(change));
    texts.push_back(ToText(data));
  }
  for (auto& text : texts) {
    EXPECT_THAT([&] { NativeMessage::Parse(text); },
                testing::ThrowsMessage<Failure>(testing::Not(testing::HasSubstr("secret"))))
        << text;
  }
}

TEST_F(MessagingTest, EachResponseEndsItsOwnRequest) {
  Host.Hold("PING");
  auto first = Ask(), second = Ask();
  // Answers the second request alone, so the one left pending shows that responses are matched by
  // track id and not by name or order.
  Host.Answer(Host.Requests().at(1), {{"place", 2}});
  Game.Frame();

  EXPECT_FALSE(first.IsDone());
  EXPECT_EQ(second.Result().At("place"), 2);
  EXPECT_EQ(Client->Output()->PendingRequests(), std::vector{Host.Requests().at(0)});
}

TEST_F(MessagingTest, RequestsTimeOutInRealTimeUnlessTheyMayWait) {
  The<Clock>().SetTimeScale(0);
  Host.Hold("PING");
  auto usual = Ask(), patient = Ask(OutputMessenger::InfiniteTimeout);
  // 9.9 and then 0.2 make 10.1 seconds, so the default time-out must end between the two checks,
  // even though the time scale is 0.
  Game.Run(9.9f);
  EXPECT_FALSE(usual.IsDone());
  Game.Run(0.2f);
  EXPECT_THROW(usual.Result(), OperationCancelled);

  // This answers the request that has timed out as well; its entry is gone, so that response is
  // ignored.
  for (auto& request : Host.Requests()) Host.Answer(request);
  Game.Frame();
  EXPECT_NO_THROW(patient.Result());
  EXPECT_TRUE(Client->Output()->PendingRequests().empty());
}

TEST_F(MessagingTest, AnAnswerThatCameWhileThePlayerWasAwayIsInTime) {
  auto asked = Ask();
  Game.Frame(300);
  EXPECT_NO_THROW(asked.Result());
}

TEST_F(MessagingTest, ARequestOfTheHostIsHandledOnceUntilItIsAnswered) {
  auto handler = New<PatientHandler>();
  Client->Handler()->AddHandler("PING", handler);
  auto request = Host.Send("PING");
  Host.Deliver(request.ToJson());
  Game.Frame();
  ASSERT_EQ(handler->Waiting.size(), 1u);

  handler->Waiting[0]();
  EXPECT_EQ(Host.CountResponses(request), 1);
  // The answer has removed the entry, so the same id now counts as a new request.
  Host.Deliver(request.ToJson());
  Game.Frame();
  EXPECT_EQ(handler->Waiting.size(), 2u);
}

TEST_F(MessagingTest, WhatCannotBeServedStaysUnansweredAndHarmsNothing) {
  Game.ExpectError("A message of the host can't be read");
  Game.ExpectError("not today");
  Host.Deliver("<html>");
  auto request = Host.Send("PING");
  Game.Frame();

  auto handler = New<PatientHandler>();
  handler->Fails = true;
  Client->Handler()->AddHandler("PING", handler);
  Host.Deliver(request.ToJson());
  Game.Frame();
  EXPECT_EQ(Host.CountResponses(request), 0);

  Client->Handler()->AddHandler("PING", New<StubMessageHandler>());
  // Neither the missing handler nor the failure has kept the id, so the same request can be served
  // now.
  Host.Deliver(request.ToJson());
  Game.Frame();
  EXPECT_EQ(Host.CountResponses(request), 1);
}

TEST_F(MessagingTest, ADisposedMessengerNeitherHearsNorSpeaks) {
  auto asked = Ask();
  Client->Output()->Dispose();
  // Turning listening on again doesn't bring it back: the first request stays open and the second
  // isn't sent, which leaves the count at 1.
  Client->Output()->SetCanListen(true);
  Ask();
  Game.Frame();
  EXPECT_FALSE(asked.IsDone());
  EXPECT_EQ(Host.Count("PING"), 1);
}

}  // namespace host
