#include "bench/Allocations.h"
#include "engine/frame/FrameLoop.h"
#include "engine/streams/Property.h"
#include "engine/streams/Timers.h"
#include "engine/test/TestGame.h"

namespace {

void FrameWith10000Subscriptions(benchmark::State& state) {
  TestGame game;
  int64_t calls = 0;
  // Nobody owns them, as an owner of so many would be suspicious.
  std::vector<Ref<IDisposable>> subscriptions;
  for (int i = 0; i < 10'000; ++i) subscriptions.push_back(EveryFrame().Subscribe([&] { ++calls; }));

  MeasureFrames(state, game);

  if (calls != (state.iterations() + 1) * 10'000) state.SkipWithError("not everyone was called");
}
BENCHMARK(FrameWith10000Subscriptions)->Unit(benchmark::kMicrosecond);

void PropertyChanged10000Times(benchmark::State& state) {
  Lifetime life;
  auto level = New<Property<int>>(0);
  int64_t sum = 0;
  AddTo(life, level->Subscribe([&](int value) { sum += value; }));

  for (auto _ : state) {
    for (int i = 1; i <= 10'000; ++i) level->Set(i);
  }

  benchmark::DoNotOptimize(sum);
}
BENCHMARK(PropertyChanged10000Times)->Unit(benchmark::kMicrosecond);

void SubscribeAndDispose10000(benchmark::State& state) {
  auto level = New<Property<int>>(0);
  int64_t sum = 0;
  std::vector<Ref<IDisposable>> subscriptions;

  for (auto _ : state) {
    for (int i = 0; i < 10'000; ++i) subscriptions.push_back(level->Subscribe([&](int value) { sum += value; }));
    for (auto& subscription : subscriptions) subscription->Dispose();
    subscriptions.clear();
  }

  benchmark::DoNotOptimize(sum);
}
BENCHMARK(SubscribeAndDispose10000)->Unit(benchmark::kMicrosecond);

}  // namespace
