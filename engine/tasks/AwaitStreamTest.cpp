/*
 * Checks what awaited streams give to a combination: their next values, or `OperationCancelled` at
 * an end without one.
 */
#include "engine/tasks/AwaitStream.h"

#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/Combine.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(AwaitStream, GoesOnWithTheNextValue) {
  TestGame game;
  Subject<> clicked;
  auto level = New<Property<int>>(1);
  Subject<int, std::string> both;

  auto all = WhenAll(Observable<>(clicked), level->Changes(), level->Where([](int level) { return level > 2; }),
                     Observable<int, std::string>(both));
  clicked.OnNext();
  level->Set(2);
  level->Set(3);
  level->Set(4);
  EXPECT_FALSE(all.IsDone());
  both.OnNext(5, "five");
  // `clicked` has no value and drops out. The filtered stream skips 1 and 2, and 4 comes after
  // both have taken theirs. Two values told together stay a tuple of their own.
  EXPECT_EQ(all.Result(), std::tuple(2, 3, std::tuple(5, std::string("five"))));
}

TEST(AwaitStream, AnEndWithoutAValueIsACancellation) {
  TestGame game;
  Subject<> clicked;
  auto any = WhenAny(Observable<>(clicked));
  clicked.Dispose();
  EXPECT_THROW(any.Result(), OperationCancelled);
}

}  // namespace engine
