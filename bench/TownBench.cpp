#include "bench/Allocations.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/test/TestGame.h"

namespace {

// The scene that the game opens with, in full motion. The picture has the shape of a phone's, yet is so small that
// filling it costs next to nothing: what is left is our own work and the driver's.
void PlayTheTown(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({15, 32});
  The<SceneLoader>().Load("Town");
  game.Run(1);
  MeasurePictures(state, game);
}
BENCHMARK(PlayTheTown)->Unit(benchmark::kMicrosecond);

}  // namespace
