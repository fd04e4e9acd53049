#include "bench/OwnTime.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/Preferences.h"
#include "engine/test/TestGame.h"

namespace {

// A block on its way over the tower, as on a phone. A frame may take 16 ms, and our own code 2 ms of that.
void StackATower(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  for (auto page : {"Basics", "Boost", "Stinky", "Wind"}) {
    The<Preferences>().Set(fmt::format("{}_StackGameOnboards", page), 1);
  }
  The<SceneLoader>().Load("Minigames/StackGame/Scenes/InitialScene");
  game.Run(1);
  game.Tap({187, 400});
  game.Run(1);
  MeasureWholeFrames(state, game, *graphics);
}
BENCHMARK(StackATower)->Unit(benchmark::kMillisecond)->Iterations(80);

}  // namespace
