/*
 * Drives properties, commands, timers, collections and the message broker through short sequences
 * and sums up what listeners hear, in places weighting calls by 1, 10 or 100 so that one total
 * shows who was called.
 */
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(Property, TellsItsValueAtOnceAndThenEveryChange) {
  auto evening = New<Property<bool>>(false);
  Ref<ReadOnlyProperty<bool>> isEvening = evening;
  std::vector<bool> heard;
  int changes = 0;
  auto subscription = isEvening->Subscribe([&](bool value) { heard.push_back(value); });
  isEvening->Changes().Subscribe([&] { ++changes; });

  evening->Set(true);
  evening->Set(true);
  subscription->Dispose();
  evening->Set(false);

  EXPECT_EQ(heard, (std::vector{false, true}));
  // `Changes()` leaves out the value at the start, so it counts true and then the false that the
  // ended subscription misses.
  EXPECT_EQ(changes, 2);
}

TEST(Streams, Compose) {
  auto command = New<Command<int, std::string>>();
  Observable<> any = Observable<int, std::string>(command);
  int calls = 0;
  any.Subscribe([&] { ++calls; });
  command->Where([](int i, auto&) { return i > 1; })
      .Select([](int i, auto& s) { return s + std::to_string(i); })
      .First()
      .Subscribe(
          [&](const std::string& s) {
            EXPECT_EQ(s, "b2");
            ++calls;
          },
          [&] { calls += 10; });
  command->Execute(1, "a");
  command->Execute(2, "b");
  command->Execute(3, "c");
  // `any` counts all three calls, "b2" adds 1 and the end that `First()` brings right after it
  // adds 10: 3 + 1 + 10. The third call gets no further than `any`.
  EXPECT_EQ(calls, 14);
}

}  // namespace engine
#include "engine/streams/Collection.h"
#include "engine/streams/Dictionary.h"
#include "engine/streams/MessageBroker.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/streams/Timers.h"
namespace engine {
TEST(Streams, More) {
  TestGame game;
  int n = 0;
  Timer(0.5).Subscribe([&] { ++n; });
  Interval(0.25).Subscribe([&] { n += 100; });
  game.Run(1);
  // The timer adds 1, the interval 100 each at 0.25, 0.5, 0.75 and 1.
  EXPECT_EQ(n, 401);
  auto d = New<Dictionary<std::string, int>>();
  std::string log;
  d->Replaced().Subscribe([&](auto& k, int a, int b) { log += fmt::format("{}{}{}", k, a, b); });
  d->Added().Subscribe([&](auto& k, int a) { log += fmt::format("{}{}", k, a); });
  d->Set("a", 1);
  d->Set("a", 2);
  d->Remove("a");
  d->Clear();
  // Adding writes `a1`, replacing 1 by 2 writes `a12`.
  EXPECT_EQ(log, "a1a12");
  auto c = New<Collection<int>>();
  c->Added().Subscribe([&](int i, int v) { n = i + v; });
  c->Add(5);
  c->Add(7);
  c->Remove(5);
  c->Set(0, 5);
  c->Clear();
  // Only `Add` is heard: 0 + 5, then 1 + 7. `Set(0, 5)` replaces the 7 and would otherwise have
  // left 5.
  EXPECT_EQ(n, 8);
  The<MessageBroker>().Receive<int>().Subscribe([&](int i) { n = i; });
  The<MessageBroker>().Publish(77);
  EXPECT_EQ(n, 77);
}
}  // namespace engine
