#include "bench/Allocations.h"
#include "bench/HeapMegabytes.h"
#include "engine/assets/SceneLoader.h"
#include "engine/frame/Clock.h"
#include "engine/test/TestGame.h"
#include "journeys/player/MergeGame.h"

namespace {

using namespace std::chrono_literals;

// The board for trying out, with three customers, while nobody does anything. Hints come now and then.
void LetAMergeBoardRest(benchmark::State& state) {
  TestGame game;
  The<SceneLoader>().Load("Merge");
  game.Run(20);
  MeasureFrames(state, game);
}
BENCHMARK(LetAMergeBoardRest)->Unit(benchmark::kMicrosecond);

// From the tap on the card until the board is drawn and the host's loader has gone, on a device that has all of it.
void FromTheSheetToTheMergeBoard(benchmark::State& state) {
  journeys::Player player("settler");
  journeys::EnterTheMergeGame(player);
  double before = 0;
  for (auto _ : state) {
    state.PauseTiming();
    player.Tap("Stage/Close");
    player.WaitFor("Games/Merge/Play");
    player.Wait(4s);
    player.Draw();
    if (before == 0) before = HeapMegabytes(player);
    state.ResumeTiming();
    player.Tap("Games/Merge/Play");
    player.WaitFor("Stage/Close");
    player.WaitForTheGame();
    player.Draw();
  }
  state.counters["growth MB"] = HeapMegabytes(player) - before;
  state.counters["survivors"] = double(player.Game().Survivors().size());
}
BENCHMARK(FromTheSheetToTheMergeBoard)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
