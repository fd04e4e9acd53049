#include "bench/FullTown.h"
#include "bench/OwnTime.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/PropertyValues.h"
#include "engine/draw/Quality.h"
#include "engine/test/TestGame.h"

namespace {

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
  // Until smoke has risen.
  for (int i = 0; i < 90; ++i) {
    town.Move();
    game.Frame();
    graphics->Present();
  }
  auto playFrame = [&] {
    town.Move();
    game.Frame();
  };
  MeasureWholeFrames(state, playFrame, *graphics);
}

// From the nearest to the farthest that the camera gets; 150, 350 and 500 are just before a level of detail ends where
// there is no graphics card.
void AtAllDistances(benchmark::internal::Benchmark* runs) {
  for (int distance : {120, 150, 350, 500, 1100}) runs->Arg(distance);
  runs->Iterations(120)->Unit(benchmark::kMillisecond);
}

BENCHMARK_CAPTURE(DrawAFullTown, ByDay, Conditions::Day)->Apply(AtAllDistances);
BENCHMARK_CAPTURE(DrawAFullTown, AtNight, Conditions::Night)->Apply(AtAllDistances);
BENCHMARK_CAPTURE(DrawAFullTown, InLowQuality, Conditions::LowQuality)->Apply(AtAllDistances);

}  // namespace
