/*
 * Checks the order in which a command calls its listeners and what happens when they interfere: by
 * executing it again, subscribing, leaving, disposing it or throwing while a call runs. The
 * expected texts show that a running call reaches its remaining listeners before a nested call or
 * the end does. The last test covers a `Subject` whose stream is kept after the subject itself is
 * gone.
 */
#include "engine/streams/Command.h"

#include "engine/base/Lifetime.h"
#include "engine/streams/Subject.h"

namespace engine {

TEST(Command, CallsEveryoneInOrderWithTheValuesOrWithout) {
  Lifetime life;
  auto moved = New<Command<std::string, int>>();
  std::string diary;
  AddTo(life,
        moved->Subscribe([&](const std::string& who, int steps) { diary += fmt::format("{} went {}; ", who, steps); }));
  AddTo(life, moved->Subscribe([&] { diary += "someone moved; "; }));
  // Dropping the values puts a relay in between, but it subscribes to the same command, so it
  // keeps its turn after the other two.
  Observable<> anything = moved;
  AddTo(life, anything.Subscribe([&] { diary += "something happened; "; }));

  moved->Execute("Ann", 2);

  EXPECT_EQ(diary, "Ann went 2; someone moved; something happened; ");
}

TEST(Command, EveryoneHearsEverythingInTheSameOrder) {
  Lifetime life;
  auto count = New<Command<int>>();
  std::string diary;
  AddTo(life, count->Subscribe([&](int i) {
    diary += fmt::format("a{} ", i);
    // Executed while b has not yet heard the current number. Without finishing that call first,
    // the diary would begin with a1 a2 a3, and b would hear the numbers backwards.
    if (i < 3) count->Execute(i + 1);
  }));
  AddTo(life, count->Subscribe([&](int i) { diary += fmt::format("b{} ", i); }));

  count->Execute(1);

  EXPECT_EQ(diary, "a1 b1 a2 b2 a3 b3 ");
}

TEST(Command, ListenersComeAndGoWhileItRuns) {
  Lifetime life;
  auto command = New<Command<>>();
  std::string diary;
  Ref<IDisposable> leaver, once;
  once = command->Subscribe([&] {
    diary += "once ";
    // `once` has been assigned by now, as a command does not call back on subscribing.
    once->Dispose();
    // The leaver is next in line in this very call and must be passed over all the same.
    leaver->Dispose();
    // Subscribed during the call, so it is first heard in the second one. It is added only once,
    // because `once` is gone by then.
    AddTo(life, command->Subscribe([&] { diary += "late "; }));
  });
  leaver = command->Subscribe([&] { diary += "never "; });

  command->Execute();
  EXPECT_EQ(diary, "once ");
  command->Execute();
  EXPECT_EQ(diary, "once late ");
}

TEST(Command, AHandlerMayEndTheOwnerOfTheCommand) {
  Lifetime life;
  auto command = New<Command<>>();
  auto kept = std::make_shared<std::string>("still here");
  std::weak_ptr<std::string> watched = kept;
  std::string diary;
  // Moving `kept` in makes the callback its only owner, so `watched` tells when the callback is
  // freed.
  AddTo(life, command->Subscribe([&, kept = std::move(kept)] {
    // This lets the second listener hear the running call and then its end, before the next lines
    // here go on.
    command->Dispose();
    // The last outside reference goes here; the one that `Execute` holds keeps the command alive
    // until the call is over.
    command = nullptr;
    // The callback's captures must outlive its own disposal until it returns, or this would read
    // freed memory.
    diary += *kept;
  }));
  AddTo(life, command->Subscribe([&] { diary += ", told before the end"; }, [&] { diary += ", ended"; }));

  command->Execute();

  EXPECT_EQ(diary, ", told before the end, endedstill here");
  EXPECT_TRUE(watched.expired());
}

TEST(Command, DoesNothingOnceItIsDisposed) {
  Lifetime life;
  auto command = New<Command<>>();
  int calls = 0, ends = 0;
  AddTo(life, command->Subscribe([&] { ++calls; }, [&] { ++ends; }));

  command->Dispose();
  // Ending twice tells the listeners only once.
  command->Dispose();
  command->Execute();
  EXPECT_EQ(ends, 1);

  AddTo(life, command->Subscribe([&] { ++calls; }, [&] { ++ends; }));
  // The late subscriber gets its end at once, and the first one is not told again.
  EXPECT_EQ(ends, 2);
  EXPECT_EQ(calls, 0);
}

TEST(Command, AFailureReachesWhoeverExecutesIt) {
  Lifetime life;
  auto command = New<Command<int>>();
  int heard = 0;
  AddTo(life, command->Subscribe([](int i) {
    if (i == 1) throw std::runtime_error("broken on purpose");
  }));
  AddTo(life, command->Subscribe([&](int i) { heard = i; }));

  EXPECT_THROW(command->Execute(1), std::runtime_error);
  // The exception left `Execute` at the first listener, so the second was not reached. The command
  // stays usable, as the next call shows.
  EXPECT_EQ(heard, 0);
  command->Execute(2);
  EXPECT_EQ(heard, 2);
}

TEST(Subject, OutlivesItsClassForThoseWhoKeepTheStream) {
  Lifetime life;
  Observable<int> tapped;
  int heard = 0;
  {
    Subject<int> subject;
    // Nobody listens yet, so the 1 is lost and only the 2 is added up.
    subject.OnNext(1);
    tapped = subject;
    AddTo(life, tapped.Subscribe([&](int i) { heard += i; }));
    subject.OnNext(2);
  }
  // The stream can still be subscribed to, but has no more values; a call here would make it 3.
  AddTo(life, tapped.Subscribe([&] { ++heard; }));
  EXPECT_EQ(heard, 2);
}

}  // namespace engine
