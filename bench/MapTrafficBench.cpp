/*
 * Runs the traffic of eight regions without a graphics context, to time its frames or to find out
 * how long a vehicle stands still. FullRoads starts the traffic and then hands it 30 products
 * through Initial; AddPeople adds characters to the same traffic through Bought.
 */
#include "bench/Allocations.h"
#include "engine/base/QuietLog.h"
#include "engine/files/GameFolder.h"
#include "game/legacy/characters/CharacterProducts.h"
#include "game/legacy/characters/CharactersProvider.h"
#include "game/legacy/traffic/obstacles/ObstacleView.h"
#include "game/legacy/traffic/test/TestTraffic.h"

namespace {

using namespace ::legacy;

// Products take these in turn by id: 0, 7 and 14 are runabouts. With 30 products the first two
// models come five times, the others four times.
constexpr const char* Models[] = {"runabout", "taxi", "police-car", "convertible", "bus", "pickup", "double-decker"};

// All regions of the older town, with 20 of 30 vehicles under way, which nobody looks at.
struct FullRoads {
  FullRoads() {
    The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_citizens");
    // Loads on the spot and returns a finished task, so models come from the local assets and not
    // from a download.
    Traffic.Load = [](std::string key) { return Task<Ref<SceneObject>>::Done(The<Assets>().Load<SceneObject>(key)); };
    Traffic.Start({"CENTER", "SOUTH", "EAST", "NORTH", "WEST", "WEST2", "SOUTH2", "EAST2"});
    std::vector<api::ProductData> products;
    for (int id = 0; id < 30; ++id)
      products.push_back(TestTraffic::Product(id, fmt::format("vehicles/{}", Models[id % std::size(Models)])));
    Traffic.Initial->Execute(products);
  }

  void AddPeople(int count) {
    // Has to exist before Bought is executed below, since it receives the people through that
    // command.
    AddTo(Game, New<CharacterProducts>({
                    .Provider = The<Assets>().Load<CharactersProvider>("config/legacy/CharactersProvider"),
                    .Products = {Traffic.Initial, Traffic.Bought, Traffic.Tapped, Traffic.BuildMode, {}},
                    .OpenedRegions = Traffic.OpenedRegions,
                    .RemotePool = AddTo(Game, New<content::RemoteTemplatePool>(Traffic.Load, nullptr)),
                    .OnBubbleTargetSpawned = AddTo(Game, New<Command<Ref<IBubbleTarget>>>()),
                }));
    for (int id = 0; id < count; ++id)
      Traffic.Bought->Execute({.Id = id, .MetaData = {.MetaType = "PERSON", .AssetKey = "characters/baker"}});
  }

  // Traffic is constructed from Game, so Game must stay above it.
  TestGame Game;
  QuietLog Quiet;
  TestTraffic Traffic{Game};
};

// Half a minute, in which a few come and go.
void DriveOnAllRoads(benchmark::State& state) {
  FullRoads roads;
  roads.Game.Run(60);
  MeasureFrames(state, roads.Game);
}

// The longest time in an hour that one of them stands, for lights and for 40 people.
void DriveForAnHour(benchmark::State& state) {
  FullRoads roads;
  roads.AddPeople(40);
  std::unordered_map<const Object*, int> standing;
  int longest = 0;
  for (auto _ : state) {
    roads.Game.Run(1);
    for (auto& view : roads.Traffic.Vehicles()) {
      // A vehicle seen for the first time starts with 0.
      int& seconds = standing[view.Get()];
      // Speed is sampled once per second of game time. Three slow samples in a row count 1, 2, 3,
      // and a faster one sets the count back to 0, while longest keeps the 3.
      seconds = view->Obstacle->Speed() < 0.05f ? seconds + 1 : 0;
      longest = std::max(longest, seconds);
    }
  }
  state.counters["standing"] = longest;
}

BENCHMARK(DriveOnAllRoads)->Iterations(30 * 60)->Unit(benchmark::kMillisecond);
// The number of passes is fixed because each plays one second: 3600 of them make the hour.
BENCHMARK(DriveForAnHour)->Iterations(60 * 60)->Unit(benchmark::kMillisecond);

}  // namespace
