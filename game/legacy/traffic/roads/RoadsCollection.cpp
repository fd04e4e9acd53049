/*
 * Builds the road net once, in the constructor, and the order matters: regions are switched first,
 * then the paths are gathered, joined where they meet, and traced back from the dead ends. The
 * choice of spawns comes last, as it needs the inputs that the joining has found.
 */
#include "game/legacy/traffic/roads/RoadsCollection.h"

#include "engine/scene/World.h"
#include "game/legacy/traffic/roads/CurvePath.h"
#include "game/legacy/traffic/roads/SpawnPointView.h"

namespace legacy {

COMPONENT(RoadConfig)

void RoadConfig::Fields(engine::Fields& f) { f("RegionName", RegionName); }

RoadsCollection::RoadsCollection(const std::vector<std::string>& openedRegions) {
  auto& world = The<World>();
  for (auto& config : world.FindAll<RoadConfig>(World::Including::Inactive)) {
    config->Owner().SetActive(std::ranges::count(openedRegions, config->RegionName) > 0);
  }
  _paths = world.FindAll<CurvePath>();
  ConnectPaths();
  FindEndPaths();
  _recycleSpawns = world.FindAll<SpawnPointView>();
  // Where a neighbour's road arrives, nothing may appear out of nowhere.
  std::erase_if(_recycleSpawns, [](auto& spawn) { return !spawn->GetSpawnPointInfo().Path->Inputs.empty(); });
}

// An end leads to all starts on the same square of the ground, whose middle has whole coordinates.
void RoadsCollection::ConnectPaths() {
  using Square = std::pair<long, long>;
  // Height plays no part. An end at x 2.9 and a start at 3.2 both round to 3 and meet, while 2.4
  // and 2.6 don't, though they are closer.
  auto squareOf = [](Vec3 point) { return Square(std::lrint(point.x), std::lrint(point.z)); };
  std::map<Square, std::vector<Ref<CurvePath>>> starts;
  for (auto& path : _paths) {
    starts[squareOf(path->PointAt(0))].push_back(path);
    path->Inputs.clear();
    path->Outputs.clear();
  }
  for (auto& path : _paths) {
    for (auto& next : starts[squareOf(path->PointAt(path->Length()))]) {
      // A path that starts and ends on one square would otherwise lead to itself.
      if (next == path) continue;
      path->Outputs.push_back(next);
      next->Inputs.push_back(path);
    }
  }
}

// From each end against the traffic.
void RoadsCollection::FindEndPaths() {
  // Gives each path an entry, even one whose traffic only goes round and finds no end, so that a
  // lookup of it doesn't throw.
  for (auto& path : _paths) _endPaths[path.Get()];
  for (auto& end : _paths) {
    if (!end->Outputs.empty()) continue;
    std::vector<Ref<CurvePath>> leading{end};
    for (size_t i = 0; i < leading.size(); ++i) {
      Ref<CurvePath> path = leading[i];
      _endPaths[path.Get()].push_back(end);
      for (auto& input : path->Inputs) {
        // Keeps rings from being walked again and again.
        if (std::ranges::find(leading, input.Lock()) == leading.end()) leading.push_back(input.Lock());
      }
    }
  }
}

}  // namespace legacy
