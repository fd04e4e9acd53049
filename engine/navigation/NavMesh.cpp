/*
 * Bakes ground into square tiles of a Detour mesh and finds places and links on it. Bake sorts
 * triangles and links into tiles, compares each tile's ground with what it was baked from last
 * time, and replaces only those that differ. If islands are to be dropped, it then clears the
 * flags of the polygons outside the largest connected piece, which hides them from searches.
 * Detour keeps pointing into the bytes held in _tiles, so a tile has to leave Detour before its
 * bytes go.
 */
#include "engine/navigation/NavMesh.h"

#include <recastnavigation/DetourNavMeshQuery.h>

#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/scene/Transform.h"

namespace engine {

namespace {

// Both must fit into 22 bits of a polygon's number.
constexpr int MostTiles = 2048, MostPolygonsInTile = 2048;
constexpr int MostSearchedPolygons = 32768;
constexpr float FarthestMeant = 256;
// Beyond that, places are too coarse for a mesh.
constexpr float FarthestGround = 16384;

// Also answers false for what is no number.
bool IsInReach(std::span<const Vec3> points) {
  return std::ranges::all_of(points, [](Vec3 point) {
    return std::abs(point.x) < FarthestGround && std::abs(point.y) < FarthestGround &&
           std::abs(point.z) < FarthestGround;
  });
}

}  // namespace

NavMesh::NavMesh(NavSettings settings)
    : _settings(settings), _polygons(std::make_unique<dtNavMesh>()), _query(std::make_unique<dtNavMeshQuery>()) {
  if (!(settings.CellSize > 0 && settings.CellHeight > 0 && settings.TileSize >= settings.CellSize)) {
    throw ArgumentError("The cells and tiles of a navigation mesh need a size");
  }
  dtNavMeshParams layout{{0, 0, 0}, settings.TileWidth(), settings.TileWidth(), MostTiles, MostPolygonsInTile};
  if (dtStatusFailed(_polygons->init(&layout) | _query->init(_polygons.get(), MostSearchedPolygons))) {
    throw Failure("A navigation mesh can't be made");
  }
}

NavMesh::~NavMesh() = default;

int NavMesh::Bake(NavGround ground, const std::vector<Ref<NavLink>>& links) {
  _links.clear();
  for (auto& link : links) {
    auto& place = link->GetTransform();
    // The id travels through the bake as a plain number, and LinkAt turns it back into the link.
    ground.Links.push_back({{place.ToWorld(link->Start), place.ToWorld(link->End)}, link->InstanceId()});
    _links.emplace(link->InstanceId(), link);
  }

  auto changed = SortIntoTiles(ground);
  std::vector<TileKey> outdated;
  for (auto& [key, tile] : _tiles) {
    // The comparison is exact and minds the order, so the same triangles in another order are
    // baked anew.
    if (auto now = changed.find(key); now != changed.end() && now->second == tile.Ground) {
      changed.erase(now);
    } else {
      // Removing them here would erase from the map that is being walked. Tiles that have lost all
      // their ground end up here too.
      outdated.push_back(key);
    }
  }
  // Detour refuses a tile where there still is one, so the old ones go first.
  for (auto key : outdated) RemoveTile(key);
  for (auto& [key, part] : changed) {
    auto baked = BakeTile({key.first, key.second}, part, _settings);
    AddTile(key, {std::move(part), std::move(baked)});
  }
  if (_settings.DropsIslands) DropIslands();
  // Tiles that were only removed are not counted.
  return int(changed.size());
}

std::map<NavMesh::TileKey, NavGround> NavMesh::SortIntoTiles(const NavGround& ground) const {
  float border = float(_settings.BorderCells()) * _settings.CellSize, width = _settings.TileWidth();
  // Rounding down, not towards zero, puts -0.1 into tile -1 and not into tile 0.
  auto tileAt = [width](Vec3 point) { return IntVec2(glm::floor(Vec2(point.x, point.z) / width)); };

  std::map<TileKey, NavGround> tiles;
  bool isInReach = true;
  for (auto& triangle : ground.Triangles) {
    if (!IsInReach(triangle.Corners)) {
      isInReach = false;
      continue;
    }
    auto& [a, b, c] = triangle.Corners;
    // Tiles need the ground around them, too: with a border of 0.5 and a width of 10, a triangle
    // from 9.7 to 9.9 also goes to the tile that begins at 10.
    IntVec2 first = tileAt(glm::min(a, glm::min(b, c)) - border), last = tileAt(glm::max(a, glm::max(b, c)) + border);
    for (int x = first.x; x <= last.x; ++x) {
      for (int y = first.y; y <= last.y; ++y) tiles[{x, y}].Triangles.push_back(triangle);
    }
  }
  for (auto& link : ground.Links) {
    if (!IsInReach(link.Ends)) continue;
    IntVec2 start = tileAt(link.Ends[0]);
    tiles[{start.x, start.y}].Links.push_back(link);
  }
  if (!isInReach) Log::Warning("Some of the ground is too far away to walk on");
  return tiles;
}

void NavMesh::RemoveTile(TileKey key) {
  if (auto tile = _polygons->getTileRefAt(key.first, key.second, 0)) _polygons->removeTile(tile, nullptr, nullptr);
  _tiles.erase(key);
}

void NavMesh::AddTile(TileKey key, Tile tile) {
  if (!tile.Baked.empty()) {
    bool fits = reinterpret_cast<const dtMeshHeader*>(tile.Baked.data())->polyCount <= MostPolygonsInTile;
    if (!fits || dtStatusFailed(_polygons->addTile(tile.Baked.data(), int(tile.Baked.size()), 0, 0, nullptr))) {
      throw Failure(fmt::format("The navigation mesh has no room for the tile {}, {}", key.first, key.second));
    }
  }
  // A tile without polygons is kept as well, so that its unchanged ground is not baked again.
  _tiles.emplace(key, std::move(tile));
}

// No search passes a polygon without flags, which is also how those that were not reached yet are told.
void NavMesh::DropIslands() {
  const dtNavMesh& mesh = *_polygons;
  std::vector<dtPolyRef> all;
  for (auto& [key, unused] : _tiles) {
    auto* tile = mesh.getTileAt(key.first, key.second, 0);
    for (int i = 0; tile && i < tile->header->polyCount; ++i) all.push_back(mesh.getPolyRefBase(tile) | dtPolyRef(i));
  }
  // Islands of the last bake count again, as new tiles may have joined them to the rest.
  for (auto polygon : all) _polygons->setPolyFlags(polygon, 0);

  std::vector<dtPolyRef> largest, piece;
  auto reach = [&](dtPolyRef polygon) {
    const dtMeshTile* tile;
    const dtPoly* shape;
    mesh.getTileAndPolyByRefUnsafe(polygon, &tile, &shape);
    if (shape->flags != 0) return;
    _polygons->setPolyFlags(polygon, uint16_t(NavAreaMask::Only(shape->getArea()).Bits));
    piece.push_back(polygon);
  };
  std::vector<dtPolyRef> islands;
  for (auto seed : all) {
    piece.clear();
    reach(seed);
    // The piece grows while it is walked through, which spreads the search. Growing can invalidate
    // iterators, so it counts with an index.
    for (size_t i = 0; i < piece.size(); ++i) {
      const dtMeshTile* tile;
      const dtPoly* shape;
      mesh.getTileAndPolyByRefUnsafe(piece[i], &tile, &shape);
      for (auto link = shape->firstLink; link != DT_NULL_LINK; link = tile->links[link].next) {
        reach(tile->links[link].ref);
      }
    }
    // The smaller of the two goes to the islands: of pieces with 3, 8 and 5 polygons, 3 goes when
    // 8 is found, then 5. Of equal ones the first stays.
    if (piece.size() > largest.size()) piece.swap(largest);
    islands.insert(islands.end(), piece.begin(), piece.end());
  }
  for (auto polygon : islands) _polygons->setPolyFlags(polygon, 0);
}

std::optional<NavPoint> NavMesh::Nearest(Vec3 point, float maxDistance, NavAreaMask areas) const {
  dtQueryFilter filter;
  filter.setIncludeFlags(uint16_t(areas.Bits));
  Vec3 reach(maxDistance);
  NavPoint found;
  _query->findNearestPoly(&point.x, &reach.x, &filter, &found.Polygon, &found.Position.x);
  // The search looks in a box, whose corners lie beyond the distance: at 1, a place 0.9 off in
  // both x and z is 1.27 away.
  if (!found.Polygon || glm::distance(point, found.Position) > maxDistance) return {};
  uint16_t flags = 0;
  _polygons->getPolyFlags(found.Polygon, &flags);
  found.Mask = {flags};
  return found;
}

std::optional<NavPoint> NavMesh::Nearest(Vec3 point, NavAreaMask areas) const {
  // Tries 1, 4, 16, 64 and 256, so that a close place is found in a small box.
  for (float distance = 1; distance <= FarthestMeant; distance *= 4) {
    if (auto found = Nearest(point, distance, areas)) return found;
  }
  return {};
}

Ref<NavLink> NavMesh::LinkAt(uint32_t polygon) const {
  auto* connection = _polygons->getOffMeshConnectionByRef(polygon);
  auto link = connection ? _links.find(int(connection->userId)) : _links.end();
  return link != _links.end() ? link->second.Lock() : nullptr;
}

}  // namespace engine
