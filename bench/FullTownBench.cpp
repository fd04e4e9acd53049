#include "bench/Allocations.h"
#include "bench/FullTown.h"
#include "bench/OwnTime.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/PropertyValues.h"
#include "engine/draw/Quality.h"
#include "engine/draw/Stage.h"
#include "engine/test/TestGame.h"

namespace {

double OtherThreadsMilliseconds() {
  return Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - Milliseconds(CLOCK_THREAD_CPUTIME_ID);
}

// The last to be asked what it shows. All of a frame before that is our own work, and nearly all after it the driver's.
struct OwnTime final : IVisible {
  double FrameStart = 0, Sum = 0;

  void Draw(RenderQueue&) override { Sum += Milliseconds(CLOCK_THREAD_CPUTIME_ID) - FrameStart; }
};

enum class Conditions { Day, Night, LowQuality };

// Whole frames on a phone's screen, until their last pixel is there.
void DrawAFullTown(benchmark::State& state, Conditions conditions) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  if (conditions == Conditions::Night) {
    The<GlobalValues>().SetFloat("_NightMultiplier", 1);
    The<GlobalValues>().SetColor("_AmbientLight", {0.46f, 0.45f, 0.75f, 1});
  }
  if (conditions == Conditions::LowQuality) The<Quality>().SetLevel(0);
  FullTown town(game);
  town.LookFrom(float(state.range()));
  OwnTime own;
  auto frame = [&] {
    own.FrameStart = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
    town.Move();
    game.Frame();
    graphics->Present();
  };
  // Until smoke has risen, and the driver has seen every shader.
  for (int i = 0; i < 90; ++i) frame();

  The<Stage>().Show(own);
  double fillingBefore = OtherThreadsMilliseconds();
  Measure(state, frame);
  state.counters["filling_ms"] = (OtherThreadsMilliseconds() - fillingBefore) / double(state.iterations());
  The<Stage>().Hide(own);
  state.counters["own_ms"] = own.Sum / double(state.iterations());
  state.counters["steps"] = The<Stage>().StepCount();
}

// From the nearest to the farthest that the camera gets; 200, 350 and 500 are just before a level of detail ends.
void AtAllDistances(benchmark::internal::Benchmark* runs) {
  for (int distance : {120, 200, 350, 500, 1100}) runs->Arg(distance);
  runs->Iterations(120)->Unit(benchmark::kMillisecond);
}

BENCHMARK_CAPTURE(DrawAFullTown, ByDay, Conditions::Day)->Apply(AtAllDistances);
BENCHMARK_CAPTURE(DrawAFullTown, AtNight, Conditions::Night)->Apply(AtAllDistances);
BENCHMARK_CAPTURE(DrawAFullTown, InLowQuality, Conditions::LowQuality)->Apply(AtAllDistances);

}  // namespace
