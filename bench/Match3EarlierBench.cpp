#include "bench/Allocations.h"
#include "bench/OwnTime.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/levels/LevelFile.h"
#include "game/minigames/match3earlier/root/EntryPoint.h"

namespace {

using namespace minigames::match3earlier;

// Nine by nine cells, with a rainbow ball and a bomb in the middle.
Ref<EntryPoint> OpenBoard(TestGame& game) {
  std::vector<std::string> rows(9, "b c e s b c e s b");
  for (int y = 1; y < 9; y += 2) rows[y] = "e s b c e s b c e";
  rows[4] = "b c e @ * c e s b";
  // With a move to hint at.
  rows[0] = "b b c b s c e s b";
  auto root = Instantiate(The<Assets>().Load<EntryPoint>("match3-earlier/Board"));
  root->FixedLevel = LevelFile{99, {{match3::TaskType::Duckling, 99}}, "b c e s", "Down", rows}.ToLevel();
  game.Frame();
  return root;
}

void LetAnEarlierMatch3BoardRest(benchmark::State& state) {
  TestGame game;
  OpenBoard(game);
  game.Run(4);
  MeasureFrames(state, game);
}
BENCHMARK(LetAnEarlierMatch3BoardRest)->Unit(benchmark::kMicrosecond);

// A rainbow ball with a bomb, and all that those set off. The time is that of 180 frames.
void SetOffAnEarlierMatch3Pair(benchmark::State& state) {
  double longest = 0;
  for (auto _ : state) {
    state.PauseTiming();
    TestGame game;
    auto camera = OpenBoard(game)->Camera;
    game.Run(0.3f);
    game.Press(camera->WorldToScreen({3, 4, 0}));
    game.Move(camera->WorldToScreen({4, 4, 0}));
    state.ResumeTiming();
    longest = std::max(longest, LongestFrame(game, 180));
  }
  state.counters["longest frame, ms"] = longest;
}
BENCHMARK(SetOffAnEarlierMatch3Pair)->Unit(benchmark::kMillisecond)->Iterations(5);

}  // namespace
