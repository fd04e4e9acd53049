/*
 * Runs the analytics entities against a test host and checks the requests that reach it. The
 * fixture builds the legacy channel with its real config and a heartbeat that is switched off. The
 * tests cover the form of the messages, a silent host, the heartbeat's timing and the reporting of
 * logged exceptions.
 */
#include "engine/assets/Assets.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/analytics/legacy/Extensions.h"
#include "game/analytics/legacy/LegacyAnalyticsConfig.h"
#include "game/analytics/legacy/LegacyAnalyticsEntity.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalyticsEntity.h"
#include "game/host/test/TestHost.h"

namespace analytics {

// Outside the unnamed namespace, so that a stack trace knows its name.
void TripOverACable() { throw InvalidOperation("tripped"); }

namespace {

struct AnalyticsChannels : testing::Test {
  int Count() const { return Host.Count("LEGACY_ANALYTICS"); }
  Json Last() const { return Host.Requests().back().Payload(); }

  TestGame Game;
  host::TestHost Host;
  // Starts as false, so that no heartbeat adds to the counts of the other tests.
  Ref<Property<bool>> Heartbeat = New<Property<bool>>(false);
  Ref<LegacyAnalyticsEntity> Channel = New<LegacyAnalyticsEntity>({
      .Config = The<Assets>().Load<LegacyAnalyticsConfig>("config/LegacyAnalyticsConfig"),
      .NativeClient = Host.Client(),
      .Heartbeat = Heartbeat,
  });
};

}  // namespace

TEST_F(AnalyticsChannels, EventsReachTheHostInTheFormOfTheirChannel) {
  SendMiningRewardClaimedEvent(*Channel->Report(), 3, {{"Coins", 5}});
  EXPECT_EQ(Last(), (Json{{"method", "ReportEvent"},
                          {"message", "mining_claimed_reward"},
                          {"json", "{\n  \"region_id\": 3,\n  \"reward\": \"{\\\"Coins\\\":5}\"\n}"},
                          {"force_send", false}}));

  Channel->Report()->ReportEvent(AnalyticsEvents::mining_howto_shown, "", true);
  EXPECT_EQ(ToText(Last()), R"({"method":"ReportEvent","message":"mining_howto_shown","json":"","force_send":true})");

  // This entity uses a channel of its own, so the count is taken there and not with Count().
  New<TallyxAnalyticsEntity>({.NativeClient = Host.Client()})->GetTallyx()->MergeGameClosed(12);
  EXPECT_EQ(Host.Count("TALLYX_ANALYTICS"), 1);
  EXPECT_EQ(ToText(Last()), R"({"eventName":"Merge.Game.Closed",)"
                            R"("eventValue":{"energy":12,"_meta":{"event":{"version":1},"interfaces":{}}}})");
}

TEST_F(AnalyticsChannels, AHostThatNeverAnswersTroublesNobody) {
  Host.Hold("LEGACY_ANALYTICS");
  SendRuntimeLoaded(*Channel->Report());
  // The request stays unanswered, and the count of 1 shows that it isn't sent again in that time.
  Game.Run(11);
  EXPECT_EQ(Count(), 1);
}

// The timer runs from the start at a rate of 60, whatever the switch says. The tick at 60 is
// silent, switching on at 90 reports at once, and the tick at 120 makes the second report.
TEST_F(AnalyticsChannels, TheHeartBeatsOnceItIsSwitchedOnAndWhileItsViewIsEnabled) {
  Game.Run(90);
  EXPECT_EQ(Count(), 0);
  Heartbeat->Set(true);
  EXPECT_EQ(Last().at("json"), "{\n  \"interval\": 60.0\n}");
  Game.Run(31);
  EXPECT_EQ(Count(), 2);

  // The time is now 121, so the next 61 include the tick at 180, which a disabled view keeps
  // silent.
  The<World>().Find<AnalyticsView>()->SetEnabled(false);
  Game.Run(61);
  EXPECT_EQ(Count(), 2);
}

TEST_F(AnalyticsChannels, ExceptionsAreReportedWithWhereTheyWereThrown) {
  // Neither of these is reported: the first has the text of a failed asset download, the second
  // isn't an exception.
  LogFailures([] { throw Failure("Sorry. Unable to load asset bundle from here"); });
  Log::Error("only an error");
  EXPECT_EQ(Count(), 0);

  LogFailures(TripOverACable);
  EXPECT_EQ(Last().at("method"), "ReportError");
  // The message ends with the first word of the stack trace, while the whole trace goes into
  // "json".
  EXPECT_THAT(std::string(Last().at("message")), testing::MatchesRegex(R"(InvalidOperation: tripped \(at [^ ]+\))"));
  EXPECT_THAT(std::string(Last().at("json")),
              testing::ContainsRegex("^InvalidOperation: tripped\n.*analytics::TripOverACable "));

  Channel->Dispose();
  LogFailures(TripOverACable);
  EXPECT_EQ(Count(), 1);
  // All four were logged, though one was reported: the bundle failure, the plain error and both
  // trips.
  EXPECT_EQ(Game.TakeErrors().size(), 4u);
}

}  // namespace analytics
