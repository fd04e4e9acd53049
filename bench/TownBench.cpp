#include <sys/resource.h>

#include "bench/Allocations.h"
#include "bench/HeapMegabytes.h"
#include "engine/frame/Clock.h"
#include "journeys/player/RegionMap.h"

namespace {

using namespace std::chrono_literals;

double PeakMegabytes() {
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  return double(usage.ru_maxrss) / (1 << 10);
}

// The largest town, with all that it needs on the device already, until the host's loader has gone. Frames come as
// fast as they can, and only the last one is drawn.
void StartTheTown(benchmark::State& state) {
  journeys::Player player("mayor");
  player.WaitForTheGame();
  for (auto _ : state) {
    player.Restart();
    player.WaitForTheGame();
    player.Draw();
  }
  state.counters["frames"] = The<Clock>().FrameCount();
  state.counters["peak MB"] = PeakMegabytes();
}
BENCHMARK(StartTheTown)->Unit(benchmark::kMillisecond)->Iterations(5);

// The same for the older one, until its clouds have gone.
void StartTheOlderTown(benchmark::State& state) {
  journeys::Player player("mayor", {.IsRegionMap = true});
  WaitForTheRegionMap(player);
  for (auto _ : state) {
    player.Restart();
    WaitForTheRegionMap(player);
    player.Draw();
  }
  state.counters["frames"] = The<Clock>().FrameCount();
  state.counters["peak MB"] = PeakMegabytes();
}
BENCHMARK(StartTheOlderTown)->Unit(benchmark::kMillisecond)->Iterations(5);

// The same town, loaded anew after each of twenty long absences.
void ReloadTheTown(benchmark::State& state) {
  journeys::Player player("mayor");
  auto reload = [&] {
    player.LeaveFor(1h);
    player.WaitFor("Host/Loader");
    player.WaitForTheGame();
    player.Wait(4s);
    player.Draw();
  };
  player.WaitForTheGame();
  player.Wait(4s);
  // Pools and caches reach their size.
  for (int i = 0; i < 2; ++i) reload();
  double before = HeapMegabytes(player);
  for (auto _ : state) reload();
  state.counters["heap MB"] = before;
  state.counters["growth MB"] = HeapMegabytes(player) - before;
  state.counters["peak MB"] = PeakMegabytes();
}
BENCHMARK(ReloadTheTown)->Unit(benchmark::kMillisecond)->Iterations(20);

}  // namespace
