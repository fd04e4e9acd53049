/*
 * Runs jobs on real threads and reads their order from `Diary`, to which the callbacks add a
 * character each. Gates hold an action on its thread, so the tests decide which jobs overlap
 * instead of relying on timing. `RunUntil` keeps the frames going meanwhile and has no time limit.
 */
#include "game/unused/core/Worker.h"

#include <semaphore>

#include "engine/test/TestGame.h"

namespace core::jobs {

namespace {

struct WorkerTest : testing::Test {
  // A gated action ends only when the test opens its gate, so a frame that waited for it would
  // never return.
  WorkerTest() { Game.StopWaitingForOutsideWork(); }

  TestGame Game;
  Worker& Jobs = The<Worker>();
  std::string Diary;

  // A job that notes its name when it is done; its action runs until the gate is opened.
  struct Gate {
    // Atomic, because the action sets them on its own thread while the test reads them.
    std::atomic<bool> HasBegun = false, HasEnded = false;
    // Starts at 0, so `acquire` blocks until the test releases it.
    std::binary_semaphore Opened{0};
  };
  Ref<ConcurrentJob> Job(char name, std::vector<Ref<Object>> objects = {}, Gate* gate = nullptr) {
    // Holds a bare pointer to a gate on the test's stack, so a test must not return before its
    // gated actions are through.
    auto action = [gate](const CancellationToken&) {
      if (!gate) return;
      gate->HasBegun = true;
      gate->Opened.acquire();
      gate->HasEnded = true;
    };
    return New<ConcurrentJob>(action, [this, name] { Diary += name; }, std::move(objects));
  }

  // Other threads take their own time; the frames go on until they are done.
  void RunUntil(std::function<bool()> condition) {
    while (!condition()) {
      Game.Frame();
      std::this_thread::yield();
    }
  }
};

}  // namespace

TEST_F(WorkerTest, IndependentJobsRunSideBySideAndCallBackAsTheyEnd) {
  Gate a, b;
  Jobs.AddJob(Job('a', {}, &a));
  Jobs.AddJob(Job('b', {}, &b));
  // Both have begun while both gates are still closed, so neither waited for the other.
  RunUntil([&] { return a.HasBegun && b.HasBegun; });
  b.Opened.release();
  RunUntil([&] { return Diary == "b"; });
  a.Opened.release();
  RunUntil([&] { return Diary == "ba"; });
}

TEST_F(WorkerTest, AJobWaitsForItsObjectsAndHoldsUpThoseBehindIt) {
  Gate a, b, c;
  auto shared = New<JobHandle>();
  Jobs.AddJob(Job('a', {shared}, &a));
  // The null object is passed over; only `shared` makes this job wait.
  Jobs.AddJob(Job('b', {nullptr, shared}, &b));
  Jobs.AddJob(Job('c', {}, &c));
  RunUntil([&] { return a.HasBegun.load(); });
  Game.Run(1);
  // The third job names no object, but it stands behind the second in the line.
  EXPECT_FALSE(b.HasBegun || c.HasBegun);

  a.Opened.release();
  RunUntil([&] { return b.HasBegun && c.HasBegun; });
  b.Opened.release();
  c.Opened.release();
  // The last two may end in either order, so only the number counts.
  RunUntil([&] { return Diary.size() == 3; });
}

TEST_F(WorkerTest, ASequenceRunsOneAfterTheOtherAndEndsLast) {
  auto handle = New<JobHandle>();
  auto sequence = New<JobSequence>(
      std::vector{Job('1'), Job('2'), Job('3')}, [this] { Diary += '!'; }, std::vector<Ref<Object>>(), handle);
  // The three steps enter the line before the sequence itself, whose own handle is returned.
  EXPECT_EQ(Jobs.AddJob(sequence), handle);
  RunUntil([&] { return Diary.size() == 4; });
  EXPECT_EQ(Diary, "123!");
}

TEST_F(WorkerTest, WhatACallbackAddsDoesNotStartTheNextInASequenceBeforeItEnds) {
  // An empty action still goes through the pool, which leaves time to line up the rest. A null one
  // would run its callback at once.
  auto first = New<ConcurrentJob>([](const CancellationToken&) {},
                                  [this] {
                                    Diary += '(';
                                    // The second job and the sequence are still in the line, so
                                    // this one goes behind them and `AddJob` starts nothing.
                                    Jobs.AddJob(New<ConcurrentJob>(nullptr, [this] { Diary += 'x'; }));
                                    Diary += ')';
                                  });
  auto second = New<ConcurrentJob>(nullptr, [this] { Diary += '2'; });
  Jobs.AddJob(New<JobSequence>(std::vector{first, second}));
  RunUntil([&] { return Diary.size() == 4; });
  EXPECT_EQ(Diary, "()2x");
}

TEST_F(WorkerTest, ACallbackFindsTheObjectsOfItsJobFree) {
  auto shared = New<JobHandle>();
  auto addAnother = [&] {
    Jobs.AddJob(New<ConcurrentJob>(nullptr, [this] { Diary += 'x'; }, std::vector<Ref<Object>>{shared}));
    Diary += '!';
  };
  Jobs.AddJob(New<ConcurrentJob>([](const CancellationToken&) {}, addAnother, std::vector<Ref<Object>>{shared}));
  RunUntil([&] { return Diary.size() == 2; });
  // The x comes first: the object was freed before the callback, so the added job ran to its end
  // inside `AddJob`.
  EXPECT_EQ(Diary, "x!");
}

TEST_F(WorkerTest, AFailedJobFreesItsObjectsWithoutCallingBack) {
  Game.ExpectError("broken on purpose");
  auto shared = New<JobHandle>();
  Jobs.AddJob(New<ConcurrentJob>([](const CancellationToken&) { throw std::runtime_error("broken on purpose"); },
                                 [this] { Diary += 'x'; }, std::vector<Ref<Object>>{shared}));
  // Needs the same object, so it can run only if the failure has freed it.
  Jobs.AddJob(Job('a', {shared}));
  RunUntil([&] { return !Diary.empty(); });
  EXPECT_EQ(Diary, "a");
}

TEST_F(WorkerTest, CancellingForgetsEverythingAndFreesTheWorker) {
  Gate old, fresh;
  auto shared = New<JobHandle>();
  Jobs.AddJob(Job('a', {shared}, &old));
  Jobs.AddJob(Job('b', {shared}));
  RunUntil([&] { return old.HasBegun.load(); });
  // The first action is blocked at its gate and goes on existing; the worker just no longer counts
  // it.
  Jobs.CancelAll();

  // The new job has the object to itself, also when the forgotten one ends.
  Jobs.AddJob(Job('c', {shared}, &fresh));
  RunUntil([&] { return fresh.HasBegun.load(); });
  old.Opened.release();
  // If the end of the old job freed the object, this one would start beside the running one and
  // note its d too early.
  Jobs.AddJob(Job('d', {shared}));
  Game.Run(1);
  EXPECT_EQ(Diary, "");
  fresh.Opened.release();
  // Waits for the old action too, since it still uses the gate on this stack.
  RunUntil([&] { return Diary == "cd" && old.HasEnded; });
}

}  // namespace core::jobs
