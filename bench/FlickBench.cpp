#include "bench/OwnTime.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/streams/Timers.h"
#include "engine/test/TestGame.h"
#include "game/minigames/flick/food/PhysicsHandler.h"

namespace {

// All groceries of a full kitchen in the air, as on a phone. A frame may take 16 ms, and our own code 2 ms of that.
void FlickGroceries(benchmark::State& state) {
  constexpr int FramesInTheAir = 30;
  setenv("TOWN_LEVEL", "40", 1);
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  The<Preferences>().Set("BagGameOnboardings", 1);
  The<SceneLoader>().Load("Minigames/QPantrix/Scenes/InitialScene");
  game.Run(1);
  unsetenv("TOWN_LEVEL");
  auto groceries = The<World>().FindAll<minigames::flick::PhysicsHandler>();
  int frame = 0;
  AddTo(game, EveryFrame().Subscribe([&] {
    if (frame++ % FramesInTheAir > 0) return;
    for (auto& each : groceries)
      if (each) each->Push({0, 120});
  }));
  MeasureWholeFrames(state, game, *graphics);
}
BENCHMARK(FlickGroceries)->Unit(benchmark::kMillisecond)->Iterations(120);

}  // namespace
