#pragma once

#include "game/town/population/roads/SpawnPointView.h"
#include "game/town/population/roads/VehiclesSpawnConfig.h"

namespace town::population {

// The lanes of all districts and bridges as one network, with the places where a vehicle can be put down. A lane goes
// on in one other at most, so nobody has a way to choose.
class VehicleRoadsLogic final : public Object {
 public:
  struct Ctx {
    VehiclesSpawnConfig Config;
    std::function<std::vector<Ref<ISplinePath>>()> GetAllPaths;
    std::function<std::vector<SpawnPointConfig>()> GetAllSpawnPoints;
  };

  explicit VehicleRoadsLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  void Refresh();

  bool Contains(const Ref<ISplinePath>& path) const { return path && _activePaths.contains(path.Identity()); }
  // Evenly spread over all lanes, and shuffled.
  const std::vector<SpawnPointConfig>& GeneratedSpawnPoints() const { return _generatedSpawnPoints; }
  // Where designers let vehicles come into the town.
  const std::vector<SpawnPointConfig>& RecycleSpawnPoints() const { return _recycleSpawnPoints; }

 private:
  void ConnectPaths();
  void GenerateSpawnPoints(const Ref<ISplinePath>& path);

  Ctx _ctx;
  tsl::ordered_map<const Object*, Ref<SplinePathView>> _activePaths;
  std::vector<SpawnPointConfig> _generatedSpawnPoints, _recycleSpawnPoints;
};

}  // namespace town::population
