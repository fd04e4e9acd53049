#include "bench/OwnTime.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/racer/bot/RacerFinger.h"

namespace {

using namespace minigames::racer;

// Two cars under way and a line being drawn now and then, as on a phone. A frame may take 16 ms, and our own code 2 ms
// of that.
void RaceOnDrawnWheels(benchmark::State& state) {
  constexpr int Seconds = 3;
  TestGame game;
  The<Preferences>().Set("CabboGameOnboardings", 1);
  setenv("TOWN_LEVEL", std::to_string(state.range(0)).c_str(), 1);
  The<SceneLoader>().Load("Minigames/QCabbo/Scenes/InitialScene");
  game.Run(1.5f);
  unsetenv("TOWN_LEVEL");
  auto finger = AddTo(game, New<RacerFinger>(The<World>().Find<LevelDescription>()));
  auto frame = [&] {
    finger->Move();
    game.Frame();
  };
  auto graphics = GraphicsContext::Headless({375, 812});
  for (int i = 0; i < Seconds * 60; ++i) frame();
  MeasureWholeFrames(state, frame, *graphics);
}
BENCHMARK(RaceOnDrawnWheels)->Unit(benchmark::kMillisecond)->Arg(1)->Arg(40)->Iterations(300);

}  // namespace
