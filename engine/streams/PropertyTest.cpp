/*
 * Has listeners of a `Property` note what they are told, and compares that with the calls made on
 * it, nested, failing and late ones included.
 */
#include "engine/streams/Property.h"

#include "engine/base/Lifetime.h"

namespace engine {

TEST(Property, TellsItsValueAtOnceAndThenEveryChange) {
  Lifetime life;
  auto level = New<Property<int>>(1);
  Ref<ReadOnlyProperty<int>> readOnly = level;
  std::vector<int> heard, changes;
  auto subscription = readOnly->Subscribe([&](int value) { heard.push_back(value); });
  AddTo(life, readOnly->Changes().Subscribe([&](int value) { changes.push_back(value); }));

  level->Set(1);
  level->Set(2);
  // The value is 2 already, so `Set(2)` would be silent; this tells both listeners again.
  level->SetAndNotify(2);
  subscription->Dispose();
  level->Set(3);

  EXPECT_EQ(heard, (std::vector{1, 2, 2}));
  EXPECT_EQ(changes, (std::vector{2, 2, 3}));
}

TEST(Property, IsUpToDateWhileItTells) {
  Lifetime life;
  auto level = New<Property<int>>(0);
  std::vector<std::pair<int, int>> heard;
  // Both of them correct the value in the same way.
  for (int i = 0; i < 2; ++i) {
    AddTo(life, level->Subscribe([&](int value) {
      heard.emplace_back(value, level->Value());
      level->Set(std::min(value, 10));
    }));
  }

  heard.clear();
  // The first listener's `Set(10)` has to wait until the second has heard 50 and read 50 as well.
  // Then 10 is told in one round, although both asked for it.
  level->Set(50);

  EXPECT_EQ(heard, (std::vector<std::pair<int, int>>{{50, 50}, {50, 50}, {10, 10}, {10, 10}}));
}

TEST(Property, AListenerThatFailsAtOnceIsNotSubscribed) {
  Lifetime life;
  auto level = New<Property<int>>(0);
  int calls = 0;
  auto subscribe = [&] {
    AddTo(life, level->Subscribe([&] {
      ++calls;
      throw std::runtime_error("broken on purpose");
    }));
  };

  // The exception leaves `Subscribe` before `AddTo` gets anything, and `Set(1)` must find no
  // listener.
  EXPECT_THROW(subscribe(), std::runtime_error);
  level->Set(1);

  EXPECT_EQ(calls, 1);
}

TEST(Property, CanStillBeReadAndSetOnceItIsDisposed) {
  Lifetime life;
  auto name = New<Property<std::string>>("Ann");
  int calls = 0;
  AddTo(life, name->Subscribe([&] { ++calls; }));

  name->Dispose();
  name->Set("Ben");
  // Once disposed, the property does not even tell its present value on subscribing, so `calls`
  // stays at 1.
  AddTo(life, name->Subscribe([&] { ++calls; }));

  EXPECT_EQ(name->Value(), "Ben");
  EXPECT_EQ(calls, 1);
}

}  // namespace engine
