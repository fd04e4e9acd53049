/*
 * Checks the operators on streams, with properties and commands as sources. The difference between
 * the two matters throughout: a property tells its current value during `Subscribe`, a command
 * only what comes later. Further tests cover separate counting for each subscription, merged ends
 * and the release of captured objects.
 */
#include "engine/streams/Observable.h"

#include "engine/base/Lifetime.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"

namespace engine {

TEST(Observable, OperatorsCanBeChained) {
  auto number = New<Property<int>>(0);
  std::vector<std::string> heard;
  bool isOver = false;
  // The property starts by telling 0, which is even and is the one that `Skip` drops. Then 2 and 4
  // pass, and the 4 also completes it, so 6 and 8 go unheard.
  auto words =
      number->Where([](int i) { return i % 2 == 0; }).Skip(1).Select([](int i) { return std::to_string(i); }).First(2);
  Lifetime life;
  AddTo(life, words.Subscribe([&](const std::string& text) { heard.push_back(text); }, [&] { isOver = true; }));

  for (int i = 1; i <= 8; ++i) number->Set(i);

  EXPECT_EQ(heard, (std::vector<std::string>{"2", "4"}));
  EXPECT_TRUE(isOver);
}

TEST(Observable, FirstMayComeAtOnceAndIsTheOnlyOne) {
  auto isReady = New<Property<bool>>(true);
  int calls = 0;
  Lifetime life;
  AddTo(life, isReady->Where([](bool ready) { return ready; }).First().Subscribe([&] {
    ++calls;
    // Runs inside the first call, while `Subscribe` has not returned yet. `First` marks itself as
    // over before it passes the value on, so this repeat does not come back here.
    isReady->SetAndNotify(true);
  }));
  isReady->SetAndNotify(true);
  EXPECT_EQ(calls, 1);
}

TEST(Observable, EachSubscriptionCountsForItself) {
  Lifetime life;
  auto command = New<Command<int>>();
  auto second = command->Skip(1).First();
  std::vector<int> heard;
  auto listen = [&](int i) { heard.push_back(i); };

  AddTo(life, second.Subscribe(listen));
  command->Execute(1);
  // The first subscription skipped 1 and will take 2. This one starts with a fresh count, skips 2
  // and takes 3.
  AddTo(life, second.Subscribe(listen));
  for (int i = 2; i <= 4; ++i) command->Execute(i);

  EXPECT_EQ(heard, (std::vector{2, 3}));
}

TEST(Observable, MergeTellsOfAnyOfItsSources) {
  Lifetime life;
  auto name = New<Property<std::string>>("Ann");
  auto level = New<Property<int>>(1);
  auto refresh = New<Command<>>();
  int calls = 0;
  bool isOver = false;
  AddTo(life, Merge({name, level->Changes(), refresh}).Subscribe([&] { ++calls; }, [&] { isOver = true; }));
  // Only `name` tells its value on subscribing; `Changes` leaves out the current level, and the
  // command has none.
  EXPECT_EQ(calls, 1);

  name->Set("Ben");
  level->Set(2);
  refresh->Execute();
  EXPECT_EQ(calls, 4);

  name->Dispose();
  level->Dispose();
  // Two of three sources have ended, and `refresh` could still tell something.
  EXPECT_FALSE(isOver);
  refresh->Dispose();
  EXPECT_TRUE(isOver);
}

TEST(Observable, AnEndedSubscriptionLetsGoOfWhatItHeld) {
  auto command = New<Command<int>>();
  auto kept = std::make_shared<int>();
  std::weak_ptr<int> watched = kept;
  // The callback now owns `kept` alone, behind the relay that `Where` put in between.
  auto subscription = command->Where([](int i) { return i > 0; }).Subscribe([kept = std::move(kept)] {});
  EXPECT_FALSE(watched.expired());

  subscription->Dispose();

  // Disposing frees the callback at once, though `subscription` and the command both still exist.
  EXPECT_TRUE(watched.expired());
  // Executing afterwards must not reach the callback that is gone.
  command->Execute(1);
}

}  // namespace engine
