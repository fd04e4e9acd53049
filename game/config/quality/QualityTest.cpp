/*
 * Checks the choice of a level by memory, its correction by the rate of frames, and the helpers
 * for a named level and for rendering to a picture. Memory is set by hand and time passes only in
 * frames of a given length, so the measured averages are exact.
 */
#include "engine/device/Machine.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Quality.h"
#include "engine/files/Preferences.h"
#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/config/quality/PerformanceQualityEntity.h"
#include "game/config/quality/QualityChangeLogic.h"
#include "game/config/quality/ScreenRenderer.h"

namespace config {

namespace {

struct QualityTest : testing::Test {
  QualityTest() {
    // Each tier gives name, memory limit, upper and lower threshold and level. They are out of
    // order on purpose of the search, which must not rely on sorting.
    Config->DeviceTiers = {{"large", 9000, 50, 30, 2}, {"small", 3000, 50, 30, 0}, {"middle", 5000, 50, 30, 1}};
    Config->MeterPerformanceAndAdjustQuality = true;
  }

  Ref<PerformanceQualityEntity> Start(int memory) {
    The<Machine>().SetMemoryInMegabytes(memory);
    return New<PerformanceQualityEntity>({.Config = Config, .Analytics = Reports});
  }

  void PlayAt(int framesPerSecond) {
    // 26 seconds cover the default delay of 5 and the measurement of 20, with one to spare.
    for (int frame = 0; frame < 26 * framesPerSecond; ++frame) Game.Frame(1.0f / float(framesPerSecond));
  }

  static int Level() { return The<Quality>().CurrentLevel(); }

  TestGame Game;
  Ref<PerformanceConfig> Config = New<PerformanceConfig>();
  Ref<analytics::RecordedAnalytics> Reports = New<analytics::RecordedAnalytics>();
};

}  // namespace

TEST_F(QualityTest, TheTierIsTheSmallestAboveTheMemoryOrElseThatOfTheCurrentLevel) {
  // 5000 isn't below its own limit and so gets level 2. The order of the pairs matters: 9500 is
  // above all limits and falls back to level 1, which 4000 has just set.
  for (auto [memory, level] : {std::pair{2000, 0}, {5000, 2}, {4000, 1}, {9500, 1}}) {
    Start(memory)->Dispose();
    EXPECT_EQ(Level(), level) << memory;
  }
  EXPECT_THAT(Reports->Names(), testing::IsEmpty());

  // Takes away the tier of level 1, the current one, so the fallback finds nothing either.
  Config->DeviceTiers.pop_back();
  Start(9500);
  EXPECT_THAT(Reports->Names(), testing::ElementsAre("performance_manager_failure"));
  EXPECT_EQ(Reports->Last(), R"({"RAM":9500,"current_quality":1})");
}

TEST_F(QualityTest, SlowFramesLowerTheLevelByOneStepFromThenOn) {
  auto first = Start(4000);
  // 16 is below 30, so the middle tier's level 1 goes down to 0 and -1 is stored.
  PlayAt(16);
  EXPECT_EQ(Level(), 0);
  EXPECT_EQ(Reports->Last(), R"({"hardware_tier":"middle","avg_fps":16.0,"start_quality_level_modifier":0,)"
                             R"("new_quality_level_modifier":-1})");

  auto second = Start(8000);
  // The large tier's level 2 with the stored -1.
  EXPECT_EQ(Level(), 1);
  // 64 reaches the upper threshold of 50, which asks for level 3. There is none, so level 1 stays,
  // yet the modifier 1 is stored.
  PlayAt(64);
  EXPECT_EQ(Level(), 1) << "There is no level above the tier's";
  EXPECT_EQ(The<Preferences>().Int("QualityLevelModifier"), 1);
}

TEST_F(QualityTest, WithoutLeaveToAdjustItOnlyReports) {
  Config->MeterPerformanceAndAdjustQuality = false;
  auto meter = Start(4000);
  PlayAt(16);
  // MeasuresOnlyToAdjust is off by default, so frames are counted and reported all the same.
  EXPECT_THAT(Reports->Names(), testing::ElementsAre("performance_manager"));
  EXPECT_EQ(Level(), 1);
  EXPECT_FALSE(The<Preferences>().Has("QualityLevelModifier"));
}

TEST_F(QualityTest, ADisposedMeterDoesNotJudgeTheNextScene) {
  auto meter = Start(4000);
  // Ten seconds in, the delay is over and the measurement has begun; the slow frames that follow
  // would otherwise lower the level.
  Game.Run(10);
  meter->Dispose();
  PlayAt(8);
  EXPECT_THAT(Reports->Names(), testing::IsEmpty());
  EXPECT_EQ(Level(), 1);
}

TEST_F(QualityTest, ANamedLevelHoldsUntilTheEnd) {
  for (auto [name, level] : {std::pair{"Low", 0}, {"low", 2}, {" ", 2}}) {
    auto change = New<QualityChangeLogic>(name);
    EXPECT_EQ(Level(), level) << name;
    // A change from outside, which disposal must undo as well.
    The<Quality>().SetLevel(1);
    change->Dispose();
    EXPECT_EQ(Level(), 2);
  }
}

TEST_F(QualityTest, AScreenRendererLeavesTheCameraLookingAtTheScreen) {
  auto graphics = GraphicsContext::Headless({8, 8});
  auto camera = Game.Blank<Camera>();
  auto picture = New<ScreenRenderer>(camera, IntVec2(4, 2))->Render();
  // The picture has the size asked for, not the 8 by 8 of the graphics context.
  EXPECT_EQ(picture->Size(), IntVec2(4, 2));
  EXPECT_FALSE(camera->Target);
}

}  // namespace config
