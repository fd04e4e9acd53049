/*
 * Gathers the lanes, links each end to a start close by, and then lays spawn points along them. A
 * refresh drops the earlier lanes and generated points first and builds everything again.
 */
#include "game/town/population/roads/VehicleRoadsLogic.h"

#include "engine/frame/Calendar.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/map/grid/SpatialGrid.h"

namespace town::population {

void VehicleRoadsLogic::Refresh() {
  _activePaths.clear();
  // A lane listed twice is kept once, since its identity is the key.
  for (auto& path : TryInvoke(_ctx.GetAllPaths)) _activePaths.emplace(path.Identity(), path.As<SplinePathView>());
  ConnectPaths();

  _generatedSpawnPoints.clear();
  for (auto& [identity, path] : _activePaths) GenerateSpawnPoints(path);
  auto now = std::chrono::floor<std::chrono::seconds>(The<Calendar>().LocalNow());
  Shuffle(_generatedSpawnPoints, int(now.time_since_epoch().count() % 60));

  _recycleSpawnPoints = TryInvoke(_ctx.GetAllSpawnPoints);
}

void VehicleRoadsLogic::ConnectPaths() {
  auto startOf = [](const SplinePathView& path) { return path.PositionToWorld(path.Knots.at(0)); };
  map::SpatialGrid<SplinePathView*> starts(_ctx.Config.RoadConnectSpatialSize);
  // All old links go before any new one is made; clearing them in the loop below would wipe a
  // previous lane that had just been set.
  for (auto& [identity, path] : _activePaths) {
    Vec3 start = startOf(*path);
    starts.AddOrUpdate(path.Get(), {start.x, start.z});
    path->SetPrevPath(nullptr);
    path->SetNextPath(nullptr);
  }

  std::vector<SplinePathView*> near;
  for (auto& [identity, path] : _activePaths) {
    Vec3 end = path->PositionToWorld(path->Knots.back());
    starts.GetNearestNonAlloc({end.x, end.z}, 0, near);
    for (auto* next : near) {
      // The grid knows only x and z, so height counts here. A short lane may also find its own
      // start.
      if (next == path.Get() || glm::distance(end, startOf(*next)) > _ctx.Config.RoadConnectSearchDist) continue;
      path->SetNextPath(next);
      next->SetPrevPath(path);
    }
  }
}

// In the middles of equal sections, so that those of two lanes are as far apart as those of one.
void VehicleRoadsLogic::GenerateSpawnPoints(const Ref<ISplinePath>& path) {
  // A lane of 10 with a spacing of 3 gets 3 points, at 1.667, 5 and 8.333. One shorter than the
  // spacing gets none.
  int count = ToInt(path->Length() / _ctx.Config.GeneratedPointsSpacing);
  for (int i = 0; i < count; ++i) {
    float position = path->Length() / float(count) * (float(i) + 0.5f);
    if (path->IsForbiddenWorldPosition(path->PathToWorldPosition(position))) continue;
    _generatedSpawnPoints.push_back({path, position});
  }
}

}  // namespace town::population
