#pragma once

#include "engine/base/WeakRef.h"
#include "engine/navigation/NavLink.h"
#include "engine/navigation/NavPoint.h"
#include "engine/navigation/TileBaker.h"

class dtNavMesh;
class dtNavMeshQuery;

namespace engine {

// The polygons that agents walk on, in tiles, and Detour's searches on them.
class NavMesh final {
 public:
  explicit NavMesh(NavSettings settings);
  ~NavMesh();

  // Bakes anew only the tiles whose ground is not what it was, and answers how many those are.
  int Bake(NavGround ground, const std::vector<Ref<NavLink>>& links);

  std::optional<NavPoint> Nearest(Vec3 point, float maxDistance, NavAreaMask areas) const;
  // The same as far as one could reasonably mean, and quick when it is close.
  std::optional<NavPoint> Nearest(Vec3 point, NavAreaMask areas) const;

  Ref<NavLink> LinkAt(uint32_t polygon) const;
  dtNavMeshQuery& Query() const { return *_query; }

 private:
  using TileKey = std::pair<int, int>;

  struct Tile {
    NavGround Ground;
    // Detour works right in these bytes.
    BakedTile Baked;
  };

  std::map<TileKey, NavGround> SortIntoTiles(const NavGround& ground) const;
  void RemoveTile(TileKey key);
  void AddTile(TileKey key, Tile tile);
  void DropIslands();

  NavSettings _settings;
  std::map<TileKey, Tile> _tiles;
  std::map<int, WeakRef<NavLink>> _links;
  std::unique_ptr<dtNavMesh> _polygons;
  std::unique_ptr<dtNavMeshQuery> _query;
};

}  // namespace engine
