#include "bench/Allocations.h"
#include "bench/FullTown.h"
#include "bench/OwnTime.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Stage.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/screens/popup/ZorvikPopupScreen.h"
#include "game/ui/screens/test/TestMenus.h"

namespace {

// Our own time in the longest frame while a menu of the older town opens over a full one. It may take 16 ms. Behind an
// open menu nothing of the town is drawn, so a frame needs few steps then.
void OpenAMenuOverAFullTown(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  FullTown town(game);
  town.LookFrom(350);
  The<World>().Find<Camera>()->Owner().SetTag("MainCamera");
  ui::screens::TestMenus menus(game);
  auto sheet = menus.Bring<ui::screens::ZorvikPopupScreen>("legacy/screens/ScrollSheet");
  double longest = 0;
  int steps = 0;
  for (auto _ : state) {
    sheet->PlayShowAnimation();
    for (int frame = 0; frame < 30; ++frame) {
      double start = OwnMilliseconds();
      game.Frame();
      longest = std::max(longest, OwnMilliseconds() - start);
    }
    steps = The<Stage>().StepCount();
    sheet->PlayHideAnimation();
    game.Run(0.6f);
  }
  state.counters["longest_ms"] = longest;
  state.counters["steps"] = steps;
}
BENCHMARK(OpenAMenuOverAFullTown)->Unit(benchmark::kMillisecond)->Iterations(5);

}  // namespace
