#include "bench/Allocations.h"
#include "bench/OwnTime.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/Preferences.h"
#include "engine/test/TestGame.h"

namespace {

// The smallest arcade game, at rest.
struct ArcadeGame {
  ArcadeGame() {
    The<SceneLoader>().Load("widgets/ArcadeGame");
    Game.Run(2);
  }

  void TapHelp() { Game.Tap({36, 776}); }
  void TapNext() { Game.Tap({187, 200}); }

  TestGame Game;
  std::unique_ptr<GraphicsContext> Graphics = GraphicsContext::Headless({375, 812});
};

// Our own time in the longest frame from the tap until the card is there. It may take 16 ms.
void OpenTheHelpOfAGame(benchmark::State& state) {
  ArcadeGame arcade;
  double longest = 0;
  for (auto _ : state) {
    longest =
        std::max(longest, LongestOwnFrame(30, [&](int frame) { frame == 0 ? arcade.TapHelp() : arcade.Game.Frame(); }));
    for (int page = 0; page < 2; ++page) arcade.TapNext(), arcade.Game.Run(0.5f);
  }
  state.counters["longest_ms"] = longest;
}
BENCHMARK(OpenTheHelpOfAGame)->Unit(benchmark::kMillisecond)->Iterations(5);

// Neither the game's own screen nor a card over it may ask for memory.
void RestingScreensOfAGame(benchmark::State& state) {
  ArcadeGame arcade;
  if (state.range(0)) arcade.TapHelp(), arcade.Game.Run(1);
  MeasureFrames(state, arcade.Game);
}
BENCHMARK(RestingScreensOfAGame)->Arg(false)->Arg(true)->Unit(benchmark::kMicrosecond);

// From the tap that wins a level until the player is told what it has brought, which may take 16 ms in a frame, and
// then at rest.
void EndOfALevel(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  The<Preferences>().Set("PracticeGameHelp", 1);
  The<SceneLoader>().Load("widgets/PracticeGame");
  game.Run(2);
  double longest = LongestOwnFrame(60, [&](int frame) { frame == 0 ? game.Tap({187, 196}) : game.Frame(); });
  game.Run(1);
  MeasureFrames(state, game);
  state.counters["longest_ms"] = longest;
}
BENCHMARK(EndOfALevel)->Unit(benchmark::kMicrosecond);

}  // namespace
