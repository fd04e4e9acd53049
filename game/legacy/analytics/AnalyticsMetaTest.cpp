/*
 * Checks what AnalyticsMeta tells the native side, by reading the messages that a test bridge has
 * collected. One test is about when the heartbeat begins, the other about which exceptions are
 * reported.
 */
#include "game/legacy/analytics/AnalyticsMeta.h"

#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/test/ApiFixture.h"
#include "game/host/test/TestBridge.h"

namespace legacy {

namespace {

struct AnalyticsMetaTest : api::ApiFixture {
  std::string Told() const {
    std::string told;
    // Takes the "message" of each, or its "type" if there is none, so that one string shows them
    // all in order.
    for (auto& message : Host.Sent()) told += message.value("message", std::string(message["type"])) + " ";
    return told;
  }

  // Members are made in this order, so the bridge is there before the subject can send anything.
  host::TestBridge Host;
  Ref<AnalyticsMeta> Subject = New<AnalyticsMeta>({.HeartbeatRate = 60});
};

}  // namespace

TEST_F(AnalyticsMetaTest, TheHeartbeatBeginsWhenTheSubscriptionIsKnown) {
  // Longer than the 60 seconds between heartbeats, so one that started too early would show.
  Game.Run(70);
  EXPECT_EQ(Told(), "");
  Servers->Answer("glintra-info", R"({"hasGlintra": false})");
  for (int i = 0; i < 2; ++i) The<api::Api>().Get<api::ApiUserGlintraInfo>()->Execute();
  // Beats fall at 60 and 120 seconds, which makes two. The second request above must not add any.
  Game.Run(125);
  EXPECT_EQ(Told(), "UPDATE_SESSION tovnik_init heartbeat heartbeat ");
}

TEST_F(AnalyticsMetaTest, ExceptionsAreReportedButNotThoseOfTheNetwork) {
  Game.ExpectError("asset bundle");
  Game.ExpectError("a fault");
  for (auto text : {"Unable to load asset bundle from there", "a fault"}) {
    LogFailures([&] { throw Failure(text); });
  }
  ASSERT_EQ(Host.Sent().size(), 1);
  EXPECT_EQ(Host.Sent()[0]["method"], "ReportError");
  EXPECT_THAT(std::string(Host.Sent()[0]["message"]), testing::HasSubstr("a fault"));
}

}  // namespace legacy
