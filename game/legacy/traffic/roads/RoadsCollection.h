#pragma once

#include "engine/scene/Component.h"
#include "game/legacy/traffic/roads/PathNodeSearch.h"

namespace legacy {

class SpawnPointView;

// A region's roads: all that is on and below its object.
class RoadConfig final : public Component {
 public:
  std::string RegionName;

  void Fields(engine::Fields& f) override;
};

// The roads in the scene of the regions that are open, joined to one net; it switches off all others. The net stays as
// it is: when a region opens, the town is made anew.
class RoadsCollection final : public Object {
 public:
  explicit RoadsCollection(const std::vector<std::string>& openedRegions);

  const std::vector<Ref<CurvePath>>& Paths() const { return _paths; }
  // The paths without outputs to which this one leads, itself included.
  const std::vector<Ref<CurvePath>>& ReachableEndPaths(const CurvePath& path) const { return _endPaths.at(&path); }
  // Where vehicles come back onto the roads.
  const std::vector<Ref<SpawnPointView>>& RecycleSpawns() const { return _recycleSpawns; }

 private:
  void ConnectPaths();
  void FindEndPaths();

  std::vector<Ref<CurvePath>> _paths;
  std::vector<Ref<SpawnPointView>> _recycleSpawns;
  std::unordered_map<const CurvePath*, std::vector<Ref<CurvePath>>> _endPaths;
};

}  // namespace legacy
