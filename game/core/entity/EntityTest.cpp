#include "engine/streams/Property.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/test/TestGame.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/invoke/TryInvoke.h"

namespace core {

namespace {

struct Fountain {
  Subject<> Tapped;
  bool IsLit = false;
  std::string Water;
};

// An entity as every feature has them: a context, subscriptions, and something to load.
class FountainEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Fountain* View;
    Ref<ReadOnlyProperty<bool>> IsEvening;
    std::function<Task<std::string>()> LoadWater;
    std::function<void()> Tapped;
  };

  explicit FountainEntity(Ctx ctx) : _ctx(std::move(ctx)) {
    AddTo(this, _ctx.IsEvening->Subscribe([this](bool evening) { _ctx.View->IsLit = evening; }));
    AddTo(this, Observable<>(_ctx.View->Tapped).Subscribe([this] { TryInvoke(_ctx.Tapped); }));
    LoadWater();
  }

 private:
  Task<> LoadWater() {
    auto water = co_await TryInvoke(_ctx.LoadWater);
    if (IsDisposed()) co_return;
    _ctx.View->Water = water;
  }

  Ctx _ctx;
};

struct EntityTest : testing::Test {
  TestGame Game;
  Fountain View;
  Ref<Property<bool>> IsEvening = New<Property<bool>>(true);
  CompletionSource<std::string> Water;
  int Taps = 0;
  Ref<FountainEntity> Entity = New<FountainEntity>({.View = &View,
                                                    .IsEvening = IsEvening,
                                                    .LoadWater = [this] { return Water.GetTask(); },
                                                    .Tapped = [this] { ++Taps; }});
};

}  // namespace

TEST_F(EntityTest, FollowsItsContextWhileItLives) {
  EXPECT_TRUE(View.IsLit);
  IsEvening->Set(false);
  EXPECT_FALSE(View.IsLit);
  View.Tapped.OnNext();
  EXPECT_EQ(Taps, 1);
  Water.Complete("clear");
  EXPECT_EQ(View.Water, "clear");
}

TEST_F(EntityTest, LeavesItsViewAloneOnceItIsDisposedAlsoWhenNobodyRefersToIt) {
  Entity->Dispose();
  Entity = nullptr;
  IsEvening->Set(false);
  View.Tapped.OnNext();
  Water.Complete("clear");
  EXPECT_TRUE(View.IsLit);
  EXPECT_EQ(Taps, 0);
  EXPECT_EQ(View.Water, "");
}

}  // namespace core
