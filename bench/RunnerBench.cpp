#include "bench/OwnTime.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Screen.h"
#include "engine/files/Preferences.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/runner/bot/Pilot.h"
#include "game/minigames/runner/levels/LevelDescription.h"

namespace {

// A high tower on a road full of traps, as on a phone. A frame may take 16 ms, and our own code 2 ms of that.
void RideWithAHighTower(benchmark::State& state) {
  constexpr int Seconds = 36;
  TestGame game;
  The<Preferences>().Set("MunchetGameOnboardings", 1);
  The<SceneLoader>().Load("Minigames/QMunchet/Scenes/InitialScene");
  game.Run(1);
  minigames::runner::Pilot pilot(The<World>().Find<minigames::runner::LevelDescription>());
  auto finger = [&pilot] { return Vec2(The<Screen>().Size()) * Vec2(pilot.Steer(), 0.2f); };
  game.Press(finger());
  for (int frame = 0; frame < Seconds * 60; ++frame) game.Move(finger());
  auto graphics = GraphicsContext::Headless({375, 812});
  MeasureWholeFrames(state, game, *graphics);
}
BENCHMARK(RideWithAHighTower)->Unit(benchmark::kMillisecond)->Iterations(120);

}  // namespace
