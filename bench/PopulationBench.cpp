/*
 * Measures a town full of people and vehicles: its ordinary frames, the change of one decor, and
 * the bake of all its ground. LivingTown joins a test land, its people and a vehicles entity in
 * one game, and lets them run for a while before a benchmark sees them. The land supplies
 * surfaces, paths and spawn points through functions, while people and vehicles share the same
 * visibility, pause, click and trade objects. The last benchmark does without inhabitants and
 * bakes the land directly.
 */
#include "bench/Allocations.h"
#include "engine/assets/Assets.h"
#include "engine/base/QuietLog.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/Await.h"
#include "game/town/map/test/TestTown.h"
#include "game/town/population/characters/test/TestPeople.h"
#include "game/town/population/vehicles/VehiclesConfig.h"
#include "game/town/population/vehicles/VehiclesEntity.h"

namespace {

using namespace town::population;

// 25 completed districts with 100 people and 40 vehicles, which nobody looks at.
struct LivingTown {
  // The settings must be complete before People start. The command that the land calls its
  // refreshed tiles by is the one that renews the people's meshes, so a change of the ground
  // reaches them.
  LivingTown() {
    People.Settings.GetAllNavSurfaces = [this] { return Land.GetAllNavSurfaces(); };
    People.Settings.RefreshNavMeshes = Land.TilesRefreshed;
    People.Start(Game);
    AddVehicles(40);
    Game.Run(30);
  }

  // Returns a function, not a list: the districts are asked again at each call. It holds on to
  // this object, which therefore must stay where it is.
  template <class Part>
  auto OfAllDistricts(std::vector<Part> (town::map::IDistrictUnit::*get)() const) {
    return [this, get] {
      std::vector<Part> all;
      for (auto& district : Land.Districts->GetAll())
        std::ranges::move(std::invoke(get, *district), back_inserter(all));
      return all;
    };
  }

  void AddVehicles(int count) {
    auto keys = town::map::ModelKeysIn("vehicles");
    std::vector<Ref<data::VehicleMapItem>> items;
    for (int id = 0; id < count; ++id) {
      auto& item = *items.emplace_back(New<data::VehicleMapItem>());
      item.Id = id;
      item.Meta = New<data::VehicleMeta>();
      // Models take turns: with three keys, vehicles 0 to 5 get 0, 1, 2, 0, 1, 2. There must be at
      // least one key.
      item.Meta->AssetKey = keys[id % keys.size()];
      // Loaded before the entity exists, so that this wait isn't part of a measurement.
      Await(Game, Land.AssetLoader->LoadAssetAsync<SceneObject>(item.Meta->AssetKey));
    }
    AddTo(Game, New<VehiclesEntity>({
                    .MapItems = items,
                    .Config = The<Assets>().Load<VehiclesConfig>("config/town/VehiclesConfig"),
                    .AssetLoader = Land.AssetLoader,
                    .GetAllPaths = OfAllDistricts(&town::map::IDistrictUnit::GetPaths),
                    .GetAllSpawnPoints = OfAllDistricts(&town::map::IDistrictUnit::GetSpawnPoints),
                    .RefreshRoads = New<Command<>>(),
                    .RefreshVehicles = New<Command<>>(),
                    .IsVehiclesVisible = People.IsVisible,
                    .IsVehiclesPaused = People.IsPaused,
                    .SceneClick = People.SceneClick,
                    .Trade = People.Settings.Trade,
                }));
  }

  // The order matters: Land and People are built with Game, and must be gone before it is.
  TestGame Game;
  QuietLog Quiet;
  town::map::TestTown Land{Game, 5};
  TestPeople People{Game, 100};
};

// Five minutes, so that the searches for new ways are in it.
void LiveInAFullTown(benchmark::State& state) {
  LivingTown town;
  MeasureFrames(state, town.Game);
}

// A decor comes or goes in the middle district: its new ground, the bake, and the frame after it.
void RegrowAmongPeople(benchmark::State& state) {
  LivingTown town;
  constexpr int64_t Middle = 12;
  auto& decor = *std::ranges::find(town.Land.Decors, Middle, &town::map::TestTown::Decor::DistrictId);
  auto& grid = *town.Land.Grids->GetGrid(Middle)->GetGrid();
  town::map::GridItem item(decor.Id, decor.Size);
  // The decor counts as standing at first, so the first round removes it and the second puts it
  // back. After an even number of rounds, like the 30 below, it stands again.
  bool isBuilt = true;
  Measure(state, [&] {
    isBuilt = !isBuilt;
    if (isBuilt) grid.Insert(item, decor.Cell);
    if (!isBuilt) grid.Remove(item);
    town.Land.RefreshTiles->Execute(Middle, 1);
    town.Game.Frame();
  });
}

// From nothing, as the town starts.
void BakeAFullTown(benchmark::State& state) {
  TestGame game;
  QuietLog quiet;
  town::map::TestTown land(game, 5);
  auto original = The<Assets>().Load<NavMeshSurface>("town/population/NavMesh");
  // Each round bakes into a fresh copy and leaves the original as it was loaded. Making and
  // destroying the copy is measured, too.
  Measure(state, [&] {
    auto surface = Instantiate(original);
    New<NavMeshesLogic>({.View = surface, .GetAllNavSurfaces = [&] { return land.GetAllNavSurfaces(); }})->Refresh();
    surface->Owner().DestroyNow();
  });
}

// 18,000 frames are five minutes at 60 a second.
BENCHMARK(LiveInAFullTown)->Iterations(5 * 60 * 60)->Unit(benchmark::kMillisecond);
BENCHMARK(RegrowAmongPeople)->Iterations(30)->Unit(benchmark::kMillisecond);
BENCHMARK(BakeAFullTown)->Iterations(5)->Unit(benchmark::kMillisecond);

}  // namespace
