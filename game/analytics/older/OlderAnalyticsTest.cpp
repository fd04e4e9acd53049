/*
 * Checks what the older bridge receives from plain events, typed events and the metrics of a
 * start. Each test reads the messages that the test bridge has gathered.
 */
#include "engine/streams/MessageBroker.h"
#include "engine/test/TestGame.h"
#include "game/analytics/older/SystemAnalytics.h"
#include "game/analytics/older/TallyxAnalyticsEntity.h"
#include "game/analytics/older/TechAnalytic.h"
#include "game/analytics/older/TechAnalyticMetricData.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/host/test/TestBridge.h"

namespace analytics::older {

namespace {

struct OlderAnalytics : testing::Test {
  static void Tell(std::string key, std::string value) {
    The<MessageBroker>().Publish(TechAnalyticMetricData{std::move(key), std::move(value)});
  }

  TestGame Game;
  host::TestBridge Host;
  Ref<TallyxAnalyticsEntity> Analytics = New<TallyxAnalyticsEntity>(Host.Bridge());
};

}  // namespace

TEST_F(OlderAnalytics, ReportsOfBothKindsLookAlikeToTheHost) {
  SendLogoutEvent(LogoutCondition::button);
  // The message itself is compact, while its `json` is a string of indented JSON.
  EXPECT_EQ(
      ToText(Host.Sent().back()),
      R"({"type":"METROVO","method":"ReportEvent","message":"log_out","json":"{\n  \"condition\": \"button\"\n}","force_send":true})");

  Analytics->GetTallyx()->TechInfoLoadingMetric("1", Json::object());
  Json typed = Host.Sent().back();
  EXPECT_EQ(typed["message"], "TechInfo.LoadingMetric");
  // The inner JSON is a string and has to be parsed on its own.
  EXPECT_EQ(ParseJson(std::string(typed["json"]))["user_profile_loaded"], "1");
}

TEST_F(OlderAnalytics, OnlyTheNextEventIsForced) {
  auto send = [this] {
    Analytics->GetTallyx()->TechInfoLoadingMetric("1", Json::object());
    return bool(Host.Sent().back()["force_send"]);
  };
  // The forcing covers one event: the first is forced, while the one from send(), which asks
  // without `true`, isn't.
  auto tallyx = Analytics->GetTallyx(true);
  tallyx->TechInfoLoadingMetric("1", Json::object());
  EXPECT_TRUE(Host.Sent().back()["force_send"]);
  EXPECT_FALSE(send());
  // No event follows this call, and the GetTallyx() inside send() takes the forcing back.
  Analytics->GetTallyx(true);
  EXPECT_FALSE(send()) << "whoever asks next decides";
}

TEST_F(OlderAnalytics, AStartIsReportedOnceWhenLevelTierAndTownAreKnown) {
  auto collector = New<TechAnalytic>(Analytics);
  Tell("user_start_load", "1.5");
  Tell("userlevel", "4");
  Tell("tovnik_load", "4.25");
  // Level and town are known by now, but the tier is still missing.
  EXPECT_TRUE(Host.Sent().empty());
  // The first tier completes the report; neither the second nor the late metric may make another.
  for (int i = 0; i < 2; ++i) Tell("tier", "High");
  Tell("late", "1");

  ASSERT_EQ(Host.Sent().size(), 1);
  Json report = ParseJson(std::string(Host.Sent()[0]["json"]));
  // The time from user_start_load to tovnik_load: 4.25 - 1.5 = 2.75. Neither of these two is
  // listed among the metrics below.
  EXPECT_EQ(report["user_profile_loaded"], "2.75");
  EXPECT_EQ(ToText(report["metrics"]), R"({"userlevel":"4","tier":"High"})");
  EXPECT_TRUE(Host.Sent()[0]["force_send"]);
}

}  // namespace analytics::older
