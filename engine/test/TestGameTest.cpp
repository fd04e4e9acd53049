/*
 * Checks the test tools themselves, by the failures they raise, the errors they hand over and the
 * results of tasks. Where a failure is wanted, the game lives and dies inside gtest's macro, so
 * that what it raises at its end is caught there. The cases on outside work set real time on other
 * threads against game time, which passes in Frame and Run. The last two end a child process
 * instead.
 */
#include "engine/test/TestGame.h"

#include <gtest/gtest-spi.h>

#include "engine/base/OutsideWork.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/ThreadPool.h"
#include "engine/test/Watchdog.h"

namespace engine {

namespace {

Task<int> SlowAnswer() {
  return RunOnPool([] {
           std::this_thread::sleep_for(std::chrono::milliseconds(20));
           return 42;
         })
      .Begin();
}

}  // namespace

TEST(TestGame, FailsTheTestForAnErrorThatItDidNotExpect) {
  auto play = [] {
    TestGame game;
    game.ExpectError("out of paint");
    Log::Error("The painter is out of paint");
    Log::Warning("Only a warning");
    AddTo(game, EveryFrame().Subscribe([] { Ref<SceneObject>()->SetActive(true); }));
    game.Run(0.05f);
  };
  // The macro wants exactly one failure, so neither the expected error nor the warning may add
  // another.
  EXPECT_NONFATAL_FAILURE(play(), "A missing SceneObject was used");
}

TEST(TestGame, FailsTheTestForAnExpectedErrorThatNeverCame) {
  // The temporary game is destroyed before the macro looks at the failures.
  EXPECT_NONFATAL_FAILURE(TestGame().ExpectError("out of paint"), "out of paint");
}

TEST(TestGame, LeavesErrorsToATestThatTakesThem) {
  TestGame game;
  Log::Error("out of paint");
  EXPECT_THAT(game.TakeErrors(), testing::ElementsAre("out of paint"));
}

TEST(TestGame, NamesWhatHasEndedAndIsStillThere) {
  TestGame game;
  auto held = New<SceneObject>();
  held->Destroy();
  New<SceneObject>()->Destroy();
  // The held reference keeps the first object in memory; the empty list further down shows that
  // the second one went too.
  EXPECT_THAT(game.Survivors(), testing::ElementsAre("SceneObject", "Transform"));
  held = nullptr;
  EXPECT_THAT(game.Survivors(), testing::IsEmpty());
}

TEST(TestGame, OutsideWorkIsDoneByTheNextFrame) {
  TestGame game;
  auto answer = WithTimeout(SlowAnswer(), 10);
  game.Frame();
  EXPECT_EQ(answer.Result(), 42);
}

TEST(TestGame, OutsideWorkThatIsHeldBackRunsIntoItsTimeOut) {
  TestGame game;
  game.HoldOutsideWork();
  auto work = SlowAnswer();
  auto answer = WithTimeout(work, 10);
  // The work itself is over here, so it is the holding back alone that lets the 10 seconds run
  // out.
  OutsideWork::WaitForAll();
  game.Run(11);
  EXPECT_THROW(answer.Result(), TimeoutFailure);

  game.ReleaseOutsideWork();
  game.Frame();
  // The time-out ended the wait, not the task, which still gets its result.
  EXPECT_EQ(work.Result(), 42);
}

TEST(TestGame, OutsideWorkThatNeverEndsIsNamedAndWaitedForOnce) {
  TestGame game;
  OutsideWork stuck("GET /town"), done("GET /profile");
  done.End();
  OutsideWork::WaitForAll(std::chrono::milliseconds(1));
  game.Frame();
  EXPECT_THAT(game.TakeErrors(), testing::ElementsAre(testing::EndsWith("GET /town")));
}

TEST(TestProgram, EndsAndNamesATestThatHangs) {
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  auto hang = [] {
    // The alarm belongs to the process and outlives this temporary Watchdog.
    Watchdog(std::chrono::seconds(1)).OnTestStart(*testing::UnitTest::GetInstance()->current_test_info());
    std::this_thread::sleep_for(std::chrono::minutes(1));
  };
  EXPECT_DEATH(hang(), "TestProgram.EndsAndNamesATestThatHangs hangs(.|\n)*sleep_for");
}

TEST(TestProgram, NoticesAnIndexBeyondTheEndThatIsWithinTheCapacity) {
#ifndef _GLIBCXX_ASSERTIONS
  GTEST_SKIP() << "only with --sanitizers";
#endif
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  std::vector<int> numbers;
  // Index 3 lies in memory that the vector owns, while its size is still 0.
  numbers.reserve(8);
  EXPECT_DEATH(numbers[3] = 1, "Assertion");
}

}  // namespace engine
