#include "bench/OwnTime.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/Preferences.h"
#include "engine/test/TestGame.h"
#include "game/minigames/rhythm/bot/Thumb.h"

namespace {

// In the midst of the fullest song, as on a phone. A frame may take 16 ms, and our own code 2 ms of that.
void CatchNotes(benchmark::State& state) {
  constexpr int Seconds = 24;
  TestGame game;
  The<Preferences>().Set("QTunarioOnboarding", 1);
  setenv("TOWN_LEVEL", "25", 1);
  The<SceneLoader>().Load("Minigames/QTunario/Scenes/Tovnik2/InitialScene");
  game.Run(1);
  unsetenv("TOWN_LEVEL");
  minigames::rhythm::Thumb thumb;
  game.Press(thumb.Steer());
  for (int frame = 0; frame < Seconds * 60; ++frame) game.Move(thumb.Steer());
  auto graphics = GraphicsContext::Headless({375, 812});
  MeasureWholeFrames(state, game, *graphics);
}
BENCHMARK(CatchNotes)->Unit(benchmark::kMillisecond)->Iterations(120);

}  // namespace
