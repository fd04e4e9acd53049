/*
 * Checks what callers of TryInvoke get back from callbacks that work, are missing or throw, and
 * how many log entries that leaves. The fixture listens to the log for the length of a test, so a
 * neutral result can be told from a logged failure. The last cases cover a callback that destroys
 * its holder and a disposable that is disposed of twice.
 */
#include "game/core/invoke/TryInvoke.h"

#include "engine/test/TestGame.h"
#include "game/core/invoke/AsDisposable.h"

namespace core {

namespace {

struct TryInvokeTest : testing::Test {
  TestGame Game;
  std::vector<LogEntry> Logged;
  Ref<IDisposable> Logging = Log::Listen([this](const LogEntry& entry) { Logged.push_back(entry); });

  // The listener writes to Logged through `this`, so it is taken off before the members go.
  ~TryInvokeTest() override { Logging->Dispose(); }

  template <class Result, class... Parameters>
  static std::function<Result(Parameters...)> Failing() {
    // The return type is spelled out because a body that only throws would be deduced as void.
    return [](Parameters...) -> Result { throw std::runtime_error("broken on purpose"); };
  }
};

}  // namespace

TEST_F(TryInvokeTest, CallsWithTheArgumentsInOrderAndHandsBackTheResult) {
  std::string said;
  // A unique_ptr can only be moved, so this compiles only while arguments are forwarded all the
  // way.
  TryInvoke(std::function([&](std::string a, int b, std::unique_ptr<int> c) { said = a + std::to_string(b + *c); }),
            "x", 1, std::make_unique<int>(2));
  EXPECT_EQ(said, "x3");
  EXPECT_EQ(TryInvoke(std::function([](int a, int b, int c, int d) { return a - b * c - d; }), 9, 2, 3, 1), 2);
}

TEST_F(TryInvokeTest, AMissingCallbackGivesNothingAndIsNoFailure) {
  TryInvoke(std::function<void(int)>(), 1);
  EXPECT_EQ(TryInvoke(std::function<int()>()), 0);
  EXPECT_EQ(TryInvoke(std::function<Ref<Object>()>()), nullptr);
  EXPECT_EQ(TryInvoke(std::function<std::optional<int>()>()), std::nullopt);
  // The neutral task is already done and holds the neutral int, so its result can be read at once.
  EXPECT_EQ(TryInvoke(std::function<Task<int>()>()).Result(), 0);
  EXPECT_TRUE(Logged.empty());
}

TEST_F(TryInvokeTest, AFailureIsLoggedOnceAndGivesNothing) {
  Game.ExpectError("broken on purpose");
  TryInvoke(Failing<void>());
  ASSERT_EQ(Logged.size(), 1);
  EXPECT_EQ(Logged[0].Level, LogLevel::Exception);
  EXPECT_EQ(Logged[0].Message, "runtime_error: broken on purpose");

  EXPECT_EQ(TryInvoke(Failing<std::string, int>(), 1), "");
  // The callback throws before there is a task, so a finished one takes its place.
  EXPECT_TRUE(TryInvoke(Failing<Task<>>()).IsDone());
  EXPECT_EQ(Logged.size(), 3);
}

TEST_F(TryInvokeTest, APredicateTellsNoFromNoAnswer) {
  Game.ExpectError("broken on purpose");
  EXPECT_EQ(TryInvoke(Predicate<int>([](int number) { return number > 5; }), 1), std::optional(false));
  EXPECT_EQ(TryInvoke(Predicate<int>(), 1), std::nullopt);
  EXPECT_EQ(TryInvoke(Predicate<int>(Failing<bool, int>()), 1), std::nullopt);
  EXPECT_EQ(Logged.size(), 1);
}

TEST_F(TryInvokeTest, AnActionWithAnOutputResetsItFirst) {
  Game.ExpectError("broken on purpose");
  int sum = 7;
  TryInvoke(ActionOut<int, int, int>([](int a, int b, int& sum) { sum += a + b; }), 1, 2, sum);
  // The 7 is dropped before the call: 0 + 1 + 2 = 3, not 10.
  EXPECT_EQ(sum, 3);
  TryInvoke(ActionOut<int, int, int>(), 1, 2, sum);
  EXPECT_EQ(sum, 0);
  TryInvoke(ActionOut<int, int, int>([](int a, int, int& sum) {
              sum = a;
              throw std::runtime_error("broken on purpose");
            }),
            1, 2, sum);
  // The output is reset only before the call, so the 1 written ahead of the exception stays.
  EXPECT_EQ(sum, 1);
}

TEST_F(TryInvokeTest, ACallbackMayEndTheOneWhoHoldsIt) {
  struct Popup : Object {
    std::function<void()> Closed;
  };
  auto popup = New<Popup>();
  std::string told, name = "a popup with a name too long for a function's own room";
  popup->Closed = [&popup, &told, name] {
    // This destroys the popup and the function stored in it. `name` can still be read on the next
    // line because TryInvoke runs a copy of the callback.
    popup = nullptr;
    told = name;
  };
  TryInvoke(popup->Closed);
  EXPECT_EQ(told, name);
}

TEST_F(TryInvokeTest, ADisposableActionRunsAtEachDisposal) {
  int runs = 0;
  auto disposable = AsDisposable([&] { ++runs; });
  disposable->Dispose();
  disposable->Dispose();
  EXPECT_EQ(runs, 2);
  AsDisposable(nullptr)->Dispose();
}

}  // namespace core
