#include "bench/Allocations.h"
#include "bench/OwnTime.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/root/EntryPoint.h"

namespace {

// The test level of nine by nine cells, with a dozen bonuses on it.
Ref<match3::EntryPoint> OpenBoard(TestGame& game) {
  The<match3::BoardHost>().TestLevels = true;
  The<match3::BoardHost>().LevelNumber = 2;
  auto root = Instantiate(The<Assets>().Load<match3::EntryPoint>("match3/Board"));
  game.Frame();
  return root;
}

void LetAMatch3BoardRest(benchmark::State& state) {
  TestGame game;
  OpenBoard(game);
  game.Run(4);
  MeasureFrames(state, game);
}
BENCHMARK(LetAMatch3BoardRest)->Unit(benchmark::kMicrosecond);

// A cube with a bomb, and all that those set off. The time is that of 180 frames.
void SetOffAMatch3Pair(benchmark::State& state) {
  double longest = 0;
  for (auto _ : state) {
    state.PauseTiming();
    TestGame game;
    auto camera = OpenBoard(game)->Scene->Camera;
    game.Press(camera->WorldToScreen({1, 4, 0}));
    game.Move(camera->WorldToScreen({1, 3, 0}));
    state.ResumeTiming();
    longest = std::max(longest, LongestFrame(game, 180));
  }
  state.counters["longest frame, ms"] = longest;
}
BENCHMARK(SetOffAMatch3Pair)->Unit(benchmark::kMillisecond)->Iterations(5);

}  // namespace
