#include "bench/Allocations.h"
#include "bench/FullTown.h"
#include "bench/OwnTime.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Stage.h"
#include "engine/scene/World.h"
#include "engine/test/FakeTransport.h"
#include "engine/test/TestGame.h"
#include "game/api/ApiSession.h"
#include "game/legacy/menus/MainScreenStates.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace {

// Our own time in the longest frame while a menu of the older town opens over a full one. It may take 16 ms. Behind an
// open menu nothing of the town is drawn, so a frame needs few steps then.
void OpenAMenuOverAFullTown(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  FullTown town(game);
  town.LookFrom(350);
  The<World>().Find<Camera>()->Owner().SetTag("MainCamera");
  ui::zorvik::TestMenus menus(game);
  auto sheet = menus.Bring<ui::zorvik::ZorvikPopupScreen>("legacy/screens/ScrollSheet");
  double longest = 0;
  int steps = 0;
  for (auto _ : state) {
    sheet->PlayShowAnimation();
    longest = std::max(longest, LongestOwnFrame(30, [&](int) { game.Frame(); }));
    steps = The<Stage>().StepCount();
    sheet->PlayHideAnimation();
    game.Run(0.6f);
  }
  state.counters["longest_ms"] = longest;
  state.counters["steps"] = steps;
}
BENCHMARK(OpenAMenuOverAFullTown)->Unit(benchmark::kMillisecond)->Iterations(5);

// A frame of the older town's main menu while nobody touches it, without the town. It may take 0.1 ms.
void RestAtTheMainMenu(benchmark::State& state) {
  TestGame game;
  auto servers = New<FakeTransport>();
  AddTo(game, New<api::ApiSession>(network::ClientConfig{.Host = "https://api.test/", .UserToken = "T"}));
  servers->Answer("user/action-points", R"({"userId": "1", "currentAmount": 5, "capacity": 9,
      "restorationPeriod": "PT9H", "nextPointRestoredInSec": 9999, "isInfinite": false, "infiniteInSec": null})");
  legacy::TownMenus menus(game, "Idle - main_screen_show - main_screen_idle");
  menus.AddState<legacy::MainScreenShowState>("main_screen_show");
  menus.GoTo("main_screen_show");
  game.Run(2);
  MeasureFrames(state, game);
}
BENCHMARK(RestAtTheMainMenu)->Unit(benchmark::kMillisecond);

}  // namespace
