/*
 * Drives the channel against a test host and checks what the host receives. The fixture loads the
 * config asset and builds one channel from it; the tests send events, run game time or log
 * failures, then look at the number of requests and the last payload. The small functions that
 * throw are the places that the exception reports have to name.
 */
#include "engine/assets/Assets.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/tasks/ThreadPool.h"
#include "engine/test/TestGame.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/named/LegacyAnalyticsConfig.h"
#include "game/analytics/named/LegacyAnalyticsEntity.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalyticsEntity.h"
#include "game/host/test/TestHost.h"

namespace analytics {

namespace {

void TripOverACable() { throw InvalidOperation("tripped"); }
// The standard library throws from inside at(), yet the report is expected to name this function,
// its caller.
void ReachTooFar() { std::ignore = std::vector<int>().at(7); }
void GrabNothing() { Ref<AnalyticsView>()->IsEnabled(); }
template <class T>
T Guess(T most) {
  return most > 0 ? throw std::runtime_error("guessed wrong") : most;
}
void GuessANumber() { Guess(5); }

// Members are built in the order of declaration. The channel comes last, since its making uses the
// game's assets, the host and the heartbeat.
struct AnalyticsChannels : testing::Test {
  int Count() const { return Host.Count("LEGACY_ANALYTICS"); }
  Json Last() const { return Host.Requests().back().Payload(); }

  TestGame Game;
  host::TestHost Host;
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
  // The event's JSON is a string here, and the reward a string within that, hence the two levels
  // of escapes.
  EXPECT_EQ(Last(), (Json{{"method", "ReportEvent"},
                          {"message", "mining_claimed_reward"},
                          {"json", "{\n  \"region_id\": 3,\n  \"reward\": \"{\\\"Coins\\\":5}\"\n}"},
                          {"force_send", false}}));

  Channel->Report()->ReportEvent(AnalyticsEvents::mining_howto_shown, "", true);
  EXPECT_EQ(ToText(Last()), R"({"method":"ReportEvent","message":"mining_howto_shown","json":"","force_send":true})");

  New<TallyxAnalyticsEntity>({.NativeClient = Host.Client()})->GetTallyx()->MergeGameClosed(12);
  EXPECT_EQ(Host.Count("TALLYX_ANALYTICS"), 1);
  EXPECT_EQ(ToText(Last()), R"({"eventName":"Merge.Game.Closed",)"
                            R"("eventValue":{"energy":12,"_meta":{"event":{"version":1},"interfaces":{}}}})");
}

TEST_F(AnalyticsChannels, AHostThatNeverAnswersTroublesNobody) {
  Host.Hold("LEGACY_ANALYTICS");
  SendRuntimeLoaded(*Channel->Report());
  Game.Run(11);
  EXPECT_EQ(Count(), 1);
}

TEST_F(AnalyticsChannels, TheHeartBeatsOnceItIsSwitchedOnAndWhileItsViewIsEnabled) {
  Game.Run(90);
  EXPECT_EQ(Count(), 0);
  Heartbeat->Set(true);
  EXPECT_EQ(Last().at("json"), "{\n  \"interval\": 60.0\n}");
  // The switch sent a beat at 90 seconds. These 31 lead to 121, past the tick at 120, so the 60
  // seconds are counted from the start and not from the switch.
  Game.Run(31);
  EXPECT_EQ(Count(), 2);

  The<World>().Find<AnalyticsView>()->SetEnabled(false);
  // Runs on to 182, past the tick at 180, which the disabled view holds back.
  Game.Run(61);
  EXPECT_EQ(Count(), 2);
}

TEST_F(AnalyticsChannels, ExceptionsAreReportedWithWhereTheyWereThrown) {
  // A failure with this text is kept out of the reports, and so is an error logged without an
  // exception.
  LogFailures([] { throw Failure("Sorry. Unable to load asset bundle from here"); });
  Log::Error("only an error");
  EXPECT_EQ(Count(), 0);

  const std::pair<void (*)(), std::string> mishaps[] = {
      {TripOverACable, "InvalidOperation: tripped (at analytics::TripOverACable)"},
      {ReachTooFar, "(at analytics::ReachTooFar)"},
      {GrabNothing, "NullReference: A missing AnalyticsView was used (at analytics::GrabNothing)"},
      {GuessANumber, "runtime_error: guessed wrong (at analytics::Guess)"},
  };
  for (auto& [mishap, message] : mishaps) {
    LogFailures(mishap);
    EXPECT_THAT(std::string(Last().at("message")), testing::EndsWith(message));
  }
  EXPECT_EQ(Last().at("method"), "ReportError");
  // For an error, "json" holds the trace as plain text, with the throwing function first.
  EXPECT_THAT(std::string(Last().at("json")),
              testing::ContainsRegex(
                  "^runtime_error: guessed wrong\nanalytics::Guess \\((libgame.analytics-tests.so|town-tests)\\+0x"));

  // The failure of another thread, which is handed on.
  auto work = RunOnPool(TripOverACable).Begin();
  Game.Frame();
  // Result() throws the pool's exception again on this thread, and the report still names the
  // place of the first throw.
  LogFailures([&] { work.Result(); });
  EXPECT_THAT(std::string(Last().at("message")), testing::EndsWith(mishaps[0].second));

  // Takes away the errors logged so far, so that the one found at the end is from after the
  // disposal: still logged, but no longer reported.
  Game.TakeErrors();
  int reports = Count();
  Channel->Dispose();
  LogFailures(TripOverACable);
  EXPECT_EQ(Count(), reports);
  EXPECT_EQ(Game.TakeErrors().size(), 1u);
}

}  // namespace analytics
