/*
 * Drives loading steps by hand through completion sources and reads what they report from a
 * recording. One test covers when a step is reported and with what members, the other how its time
 * is written.
 */
#include "game/analytics/loading/LoadingStepAnalytics.h"

#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"

namespace analytics {

using namespace std::chrono_literals;

TEST(LoadingStepAnalytics, AStepIsReportedOnceWhenItEndsHoweverItEnds) {
  TestGame game;
  auto reports = New<RecordedAnalytics>();
  CompletionSource<int> good;
  CompletionSource<> bad;
  // Both steps are now waiting for their sources, which lets the test choose when and how each
  // ends.
  auto loaded = AsLoadingAnalyticsStep(good.GetTask(), "good", reports, {"a", "b"});
  auto failed = AsLoadingAnalyticsStep(bad.GetTask(), "bad", reports);
  // Moves the clock to 0.25, the startup time expected below, and shows that a waiting step
  // reports nothing.
  game.Frame(0.25f);
  EXPECT_THAT(reports->Names(), testing::IsEmpty());

  good.Complete(7);
  // The result is there without another frame, and the report was made on the way.
  EXPECT_EQ(loaded.Result(), 7);
  EXPECT_THAT(reports->Last(), testing::StartsWith(R"({"loadingStepName":"good","clientTimeSinceStartup":0.25,)"));
  EXPECT_THAT(reports->Last(), testing::EndsWith(R"("subSteps":"a, b"})"));

  // The exception passes through the step to its caller, and the step is still reported as
  // "LoadingDone".
  bad.Fail(std::make_exception_ptr(TimeoutFailure()));
  EXPECT_THROW(failed.Result(), TimeoutFailure);
  EXPECT_THAT(reports->Names(), testing::ElementsAre("LoadingDone", "LoadingDone"));
  EXPECT_FALSE(ParseJson(reports->Last()).contains("subSteps"));
}

TEST(LoadingStepAnalytics, WritesDaysAndFractionsOnlyWhereThereAreAny) {
  auto reports = New<RecordedAnalytics>();
  // 250 ms are 2,500,000 units of 100 ns. The 61 seconds carry over into the minutes and have no
  // fraction.
  std::pair<std::chrono::nanoseconds, std::string> cases[] = {{250ms, "00:00:00.2500000"},
                                                              {61s, "00:01:01"},
                                                              {26h + 1500ms, "1.02:00:01.5000000"},
                                                              {300ns, "00:00:00.0000003"}};
  for (auto& [elapsed, text] : cases) {
    SendLoadingStep(*reports, "LoadingDone", "step", 0, elapsed, {});
    EXPECT_EQ(ParseJson(reports->Last()).at("elapsedTime"), text);
  }
}

}  // namespace analytics
