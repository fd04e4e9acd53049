#include "bench/Allocations.h"
#include "bench/OwnTime.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/data/Json.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Stage.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/Await.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/characters/units/CharacterView.h"
#include "game/legacy/products/BuildingView.h"
#include "game/legacy/regions/RegionView.h"
#include "game/legacy/regions/RegionsConstants.h"
#include "game/legacy/regions/SpotsController.h"
#include "game/legacy/traffic/vehicles/VehicleView.h"
#include "journeys/player/RegionMap.h"

namespace legacy {

namespace {

// By the sizes of the plots that they fill.
std::map<int, std::vector<std::string>> Buildings() {
  std::map<int, std::vector<std::string>> keys;
  Json models = ParseJson(ReadFile("content/older-town.json"))["main"]["Models"];
  for (auto& [name, key] : models.items()) {
    if (name.starts_with("buildings/")) keys[std::stoi(name.substr(name.size() - 5, 2))].push_back(key);
  }
  return keys;
}

// The older town with all regions open and a building on every spot, on a phone's screen.
void DrawAFullRegionMap(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  Await(game, The<SceneLoader>().Load("Demo"));
  for (auto& region : The<World>().FindAll<RegionView>(World::Including::Inactive)) {
    if (region->Name() != RegionsConstants::AirportWithoutNorth) region->ShowRegion();
  }
  for (auto& catalog : std::filesystem::directory_iterator(MadeFolder() / "catalogs")) The<Assets>().AddFolder(catalog);
  auto buildings = Buildings();
  int count = 0;
  for (auto& [name, spot] : SpotsController::Instance()->Spots()) {
    auto& keys = buildings[spot->Size()];
    if (keys.empty()) continue;
    spot->Init();
    Instantiate(The<Assets>().Load<SceneObject>(keys[size_t(count++) % keys.size()]), spot->GetTransform().Position(),
                Quat(1, 0, 0, 0));
    spot->PlaceBuilding();
  }

  // The scene's own camera is only there until the town's comes.
  Camera::Main()->Owner().Destroy();
  auto eye = Instantiate(The<Assets>().Load<SceneObject>("legacy/camera/Camera"));
  auto camera = eye->GetComponent<Camera>();
  auto distance = float(state.range());
  eye->GetTransform().SetLocalPosition(toy_look::ViewAxes()[2] * -distance);
  camera->NearClip = distance / 2;
  camera->FarClip = distance * 2;
  // Until gardens have gone, and the driver has seen every shader.
  for (int i = 0; i < 90; ++i) {
    game.Frame();
    graphics->Present();
  }
  MeasureWholeFrames(state, game, *graphics);
  state.counters["buildings"] = count;
  state.counters["steps"] = The<Stage>().StepCount();
}
BENCHMARK(DrawAFullRegionMap)->Arg(200)->Arg(400)->Arg(620)->Iterations(120)->Unit(benchmark::kMillisecond);

// The whole older town under way, as somebody has it who owns over a hundred buildings: people and vehicles, stars over
// buildings and terminals, presents, the ship, the snow or the blossoms of the season, the posters and the airplane.
void LiveInTheOlderTown(benchmark::State& state) {
  using namespace std::chrono_literals;
  journeys::Player player("mayor", {.Over = journeys::Wire::Sockets, .IsRegionMap = true});
  player.Servers().Change({{"Experiments", {{"Toggles", {{"toggle-snow-man-hide", false}}}}}});
  WaitForTheRegionMap(player);
  journeys::WaitForState(player, "main_screen_idle");
  auto& center = journeys::Target("Map/Center").FindAll().at(0)->GetTransform();
  The<FocusControl>().FocusOnSpot(&center, float(state.range()), 0.3f);
  player.Wait(17s);
  auto& game = player.Game();
  The<Stage>().DrawsFrames = true;
  for (int i = 0; i < 30; ++i) game.Frame();

  double longest = 0, all = 0;
  int steps = 0;
  auto frame = [&] {
    double start = OwnMilliseconds();
    game.Frame();
    double time = OwnMilliseconds() - start;
    longest = std::max(longest, time);
    all += time;
    steps = std::max(steps, The<Stage>().StepCount());
  };
  Measure(state, frame);
  state.counters["own_ms"] = all / double(state.iterations());
  state.counters["longest_ms"] = longest;
  state.counters["steps"] = steps;
  state.counters["buildings"] = double(The<World>().FindAll<BuildingView>().size());
  state.counters["people"] = double(The<World>().FindAll<legacy::CharacterView>().size());
  state.counters["vehicles"] = double(The<World>().FindAll<VehicleView>().size());
  The<Stage>().DrawsFrames = false;
}
BENCHMARK(LiveInTheOlderTown)->Arg(200)->Arg(400)->Arg(620)->Iterations(240)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace legacy
