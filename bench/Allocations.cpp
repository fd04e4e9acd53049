#include "bench/Allocations.h"

#include "engine/draw/Stage.h"
#include "engine/test/TestGame.h"

namespace {

std::atomic<int64_t> count = 0;
thread_local int64_t ownCount = 0;

}  // namespace

int64_t AllocationCount() { return ownCount; }

void Measure(benchmark::State& state, const std::function<void()>& act) {
  int64_t before = count;
  for (auto _ : state) act();
  state.counters["allocations"] = double(count - before) / double(state.iterations());
}

void MeasureFrames(benchmark::State& state, engine::TestGame& game) {
  game.Frame();
  Measure(state, [&] { game.Frame(); });
}

void MeasurePictures(benchmark::State& state, engine::TestGame& game) {
  MeasureFrames(state, game);
  state.counters["steps"] = engine::The<engine::Stage>().StepCount();
}

void* operator new(size_t size) {
  ++count;
  ++ownCount;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
