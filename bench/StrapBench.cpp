#include "bench/OwnTime.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/rope/Builder.h"

namespace {

using namespace minigames::strap;

// A full van on its way over humps, as on a phone. A frame may take 16 ms, and our own code 2 ms of that.
void DriveAFullVan(benchmark::State& state) {
  constexpr int Level = 40;
  TestGame game;
  The<Preferences>().Set("QTradoryIsOnboardingShownOnce", 1);
  setenv("TOWN_LEVEL", std::to_string(Level).c_str(), 1);
  The<SceneLoader>().Load("Minigames/QTradory/Scenes/Tovnik2/InitialScene");
  game.Run(1);
  unsetenv("TOWN_LEVEL");
  auto level = The<World>().Find<Delivery>();
  for (auto& strip : The<Assets>().Load<Taping>(Taping::KeyOf(Level))->Strips) {
    level->Builder->Begin(strip.From);
    level->Builder->Move(strip.To);
    level->Builder->Drop();
  }
  level->DriveOff();
  game.Run(0.5f);
  auto graphics = GraphicsContext::Headless({375, 812});
  MeasureWholeFrames(state, game, *graphics);
}
BENCHMARK(DriveAFullVan)->Unit(benchmark::kMillisecond)->Iterations(120);

// It may take half a second from the tap until the next level can be played, and this is the largest part of it.
void LoadAFullVan(benchmark::State& state) {
  TestGame game;
  auto& text = LevelsList::Find(41);
  for (auto _ : state) {
    auto level = Delivery::Load(text, 10);
    game.Frame();
    level->Owner().Destroy();
    game.Frame();
  }
}
BENCHMARK(LoadAFullVan)->Unit(benchmark::kMillisecond);

}  // namespace
