#include "bench/HeapMegabytes.h"
#include "bench/OwnTime.h"
#include "game/core/graph/StateMachine.h"
#include "journeys/player/MenuTour.h"
#include "journeys/player/RegionMap.h"

namespace {

using namespace std::chrono_literals;

// What has ended on so many rounds through the older town's menus, and is still in memory.
void GoThroughTheMenusOfTheOlderTown(benchmark::State& state) {
  journeys::Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  // Menus are made when they are first needed.
  for (int i = 0; i < 2; ++i) TourTheMenus(player);
  double before = HeapMegabytes(player);
  for (auto _ : state) TourTheMenus(player);
  state.counters["growth MB"] = HeapMegabytes(player) - before;
  state.counters["survivors"] = double(player.Game().Survivors().size());
}
BENCHMARK(GoThroughTheMenusOfTheOlderTown)->Unit(benchmark::kMillisecond)->Iterations(100);

// Our own time in the longest frame while the player's own page opens with all levels. It may take 16 ms, and has the
// backend's work in it.
void OpenTheUserMenuOfTheOlderTown(benchmark::State& state) {
  journeys::Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  double longest = 0;
  for (auto _ : state) {
    WaitForState(player, "main_screen_idle");
    core::graph::StateMachine::ChangeState("user_screen_show");
    longest = std::max(longest, LongestOwnFrame(60, [&](int) { player.Frame(); }));
    player.Tap("UserMenu/Close");
  }
  state.counters["longest_ms"] = longest;
}
BENCHMARK(OpenTheUserMenuOfTheOlderTown)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
