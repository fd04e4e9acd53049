#include "bench/Allocations.h"

#include "engine/test/TestGame.h"

namespace {

std::atomic<int64_t> count = 0;

}  // namespace

int64_t AllocationCount() { return count; }

void MeasureFrames(benchmark::State& state, engine::TestGame& game) {
  game.Frame();
  int64_t before = count;
  for (auto _ : state) game.Frame();
  state.counters["allocations"] = double(count - before) / double(state.iterations());
}

void* operator new(size_t size) {
  ++count;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
