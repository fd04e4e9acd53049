/*
 * Counts the allocations around a benchmark's loop and reports them as an average per iteration,
 * for any action or for whole frames.
 */
#include "bench/Allocations.h"

#include "engine/draw/Stage.h"
#include "engine/test/Allocations.h"
#include "engine/test/TestGame.h"

void Measure(benchmark::State& state, const std::function<void()>& act) {
  int64_t before = engine::AllocationCount();
  for (auto _ : state) act();
  state.counters["allocations"] = double(engine::AllocationCount() - before) / double(state.iterations());
}

void MeasureFrames(benchmark::State& state, engine::TestGame& game) {
  // Runs before the count begins, so the work of a first frame stays out of the average.
  game.Frame();
  Measure(state, [&] { game.Frame(); });
}

void MeasurePictures(benchmark::State& state, engine::TestGame& game) {
  MeasureFrames(state, game);
  state.counters["steps"] = engine::The<engine::Stage>().StepCount();
}
