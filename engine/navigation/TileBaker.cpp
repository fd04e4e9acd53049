/*
 * Bakes one tile in three stages that hand on their results in members. `Rasterize` draws the
 * triangles into a field of cells and strikes out what is too steep, too low or too near an edge.
 * `Outline` turns the rest into polygons and finer heights, and `Pack` moves both from the tile's
 * own origin into the world, adds the links and writes the bytes for Detour. The order is fixed
 * and a baker serves for a single call. A step that fails throws through `Check`, while ground
 * without room to stand gives an empty tile.
 */
#include "engine/navigation/TileBaker.h"

#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>

#include "engine/base/Failure.h"
#include "engine/math/Bounds.h"
#include "engine/navigation/NavAreas.h"

namespace engine {

namespace {

// In cells. An outline that strays less than one can't cut the corner of a wall.
constexpr float OutlineError = 0.8f;
// With cells of 0.25, an edge is split beyond 8 units, and regions smaller than 5 by 5 units are
// merged into others where possible. As the smallest region is 0, none is dropped for its size.
constexpr int LongestEdge = 32, SmallestRegion = 0, MergedRegion = 400;
// How far the end of a link may be from the mesh.
constexpr float LinkReach = 1;

// Takes the matching free function along, so that parts are also released when a later step
// throws.
template <class T>
using RecastPart = std::unique_ptr<T, void (*)(T*)>;

// Recast keeps the number 0 for where nobody can stand.
unsigned char RecastArea(int area) { return static_cast<unsigned char>(area + 1); }

class TileBaker {
 public:
  TileBaker(IntVec2 tile, const NavGround& ground, const NavSettings& settings)
      : _tile(tile), _ground(ground), _settings(settings) {}

  // Without outlines the polygon mesh stays as it was allocated, with no polygons.
  BakedTile Bake() {
    Rasterize();
    Outline();
    return _polygons->npolys > 0 ? Pack() : BakedTile();
  }

 private:
  void Check(bool hasWorked) const {
    if (!hasWorked) throw Failure(fmt::format("The navigation tile {}, {} can't be baked", _tile.x, _tile.y));
  }

  // Rounds up: in layers of 0.02, 0.05 gives 3 and -0.05 gives -2. The latter lies above the
  // corner it came from, so `Rasterize` takes off two more layers and starts at -0.08, below all
  // ground.
  int Layers(float height) const { return int(std::ceil(height / _settings.CellHeight)); }

  // Meshes may be mirrored, so either side of a triangle can be the upper one.
  bool IsTooSteep(const NavGround::Triangle& triangle) const {
    // Compares without dividing by the length. A triangle without area has a zero normal, 0 <= 0
    // holds, and it counts as too steep.
    auto& [a, b, c] = triangle.Corners;
    Vec3 normal = glm::cross(b - a, c - a);
    return std::abs(normal.y) <= glm::length(normal) * std::cos(glm::radians(_settings.MaxSlope));
  }

  void Rasterize() {
    Bounds box;
    for (auto& triangle : _ground.Triangles) {
      for (Vec3 corner : triangle.Corners) box.Add(corner);
    }
    // Less than one layer between the lowest and the highest corner; `Outline` then saves itself
    // the height probes.
    _isFlat = box.Size().y < _settings.CellHeight;

    // By default 64 cells and 4 more on either side, 72 in all. Tile 1 then starts at cell 64 - 4
    // = 60, which is at 15 units.
    int cells = _settings.TileCells() + 2 * _settings.BorderCells();
    Vec2 corner = Vec2(_tile * _settings.TileCells() - _settings.BorderCells()) * _settings.CellSize;
    _origin = {corner.x, 0, corner.y};
    float width = float(cells) * _settings.CellSize;
    // The layers of all tiles are level with each other.
    Vec3 low(0, float(Layers(box.Min.y) - 2) * _settings.CellHeight, 0);
    // Leaves room for an agent on top of the highest ground.
    Vec3 high(width, box.Max.y + _settings.AgentHeight, width);

    RecastPart<rcHeightfield> solid(rcAllocHeightfield(), rcFreeHeightField);
    Check(rcCreateHeightfield(&_context, *solid, cells, cells, &low.x, &high.x, _settings.CellSize,
                              _settings.CellHeight));
    int height = Layers(_settings.AgentHeight), climb = Layers(_settings.StepHeight);
    for (auto& triangle : _ground.Triangles) {
      // Copies, as the ground is shared and must stay where it is.
      auto [a, b, c] = triangle.Corners;
      for (Vec3* at : {&a, &b, &c}) *at -= _origin;
      // Steep triangles are drawn all the same: nobody walks on them, but they still take away
      // headroom from the ground below.
      unsigned char area = IsTooSteep(triangle) ? RC_NULL_AREA : RecastArea(triangle.Area);
      Check(rcRasterizeTriangle(&_context, &a.x, &b.x, &c.x, area, *solid, climb));
    }
    // Must come before the compact field, which takes up only the spans that can still be walked
    // on. The erosion after it finds edges by the neighbors that are missing there.
    rcFilterWalkableLowHeightSpans(&_context, height, *solid);
    Check(rcBuildCompactHeightfield(&_context, height, climb, *solid, *_cells));
    Check(rcErodeWalkableArea(&_context, _settings.RadiusCells(), *_cells));
    ErodeCorners();
  }

  // A radius of one cell spares those that touch a wall only with their corner.
  void ErodeCorners() {
    auto& field = *_cells;
    // Steps to each side and from there on to the next side in turn, which is a corner: four
    // rounds look at all eight cells around. A connection is a layer within the neighboring
    // column, so it is added to the index of that column's first span. It has to be checked first,
    // since at the rim of the field there is no column to look at.
    auto hasAllAround = [&](int x, int y, const rcCompactSpan& span) {
      for (int side = 0; side < 4; ++side) {
        if (rcGetCon(span, side) == RC_NOT_CONNECTED) return false;
        auto& beside = field.cells[x + rcGetDirOffsetX(side) + (y + rcGetDirOffsetY(side)) * field.width];
        if (rcGetCon(field.spans[beside.index + rcGetCon(span, side)], (side + 1) % 4) == RC_NOT_CONNECTED)
          return false;
      }
      return true;
    };
    // Asks for connections, which stay as they are, and not for areas, which change here. So a
    // cell that was just struck out doesn't take its neighbors along.
    for (int at = 0; at < field.width * field.height; ++at) {
      for (unsigned i = field.cells[at].index, end = i + field.cells[at].count; i < end; ++i) {
        bool isWalked = field.areas[i] != RC_NULL_AREA;
        if (isWalked && !hasAllAround(at % field.width, at / field.width, field.spans[i]))
          field.areas[i] = RC_NULL_AREA;
      }
    }
  }

  void Outline() {
    // Unlike those of a watershed, these regions never have holes, of which a town is full.
    Check(rcBuildRegionsMonotone(&_context, *_cells, _settings.BorderCells(), SmallestRegion, MergedRegion));
    RecastPart<rcContourSet> outlines(rcAllocContourSet(), rcFreeContourSet);
    Check(rcBuildContours(&_context, *_cells, OutlineError, LongestEdge, *outlines));
    if (outlines->nconts == 0) return;
    Check(rcBuildPolyMesh(&_context, *outlines, DT_VERTS_PER_POLYGON, *_polygons));
    // On level ground a spacing as wide as the tile is enough. Elsewhere heights are probed at
    // every second cell, and the detail may be off by two layers.
    float probeSpacing = _isFlat ? _settings.TileSize : 2 * _settings.CellSize;
    Check(rcBuildPolyMeshDetail(&_context, *_polygons, *_cells, probeSpacing, 2 * _settings.CellHeight, *_heights));
  }

  void MoveIntoTheWorld(float* point) const {
    for (int axis = 0; axis < 3; ++axis) point[axis] += _origin[axis];
  }

  BakedTile Pack() {
    // The finer heights are real coordinates and are moved one by one. The corners of the polygons
    // are counted in cells from `bmin`, so moving the bounds moves them too.
    for (int i = 0; i < _heights->nverts; ++i) MoveIntoTheWorld(&_heights->verts[3 * i]);
    for (float* corner : {_polygons->bmin, _polygons->bmax}) MoveIntoTheWorld(corner);
    for (int i = 0; i < _polygons->npolys; ++i) {
      // Takes back the shift by one: a stored 4 is area 3 again. The flag is the bit of that area,
      // so a mask of areas can be held against it directly.
      int area = _polygons->areas[i] -= RecastArea(0);
      _polygons->flags[i] = uint16_t(NavAreaMask::Only(area).Bits);
    }

    std::vector<std::array<Vec3, 2>> linkEnds;
    std::vector<unsigned> linkIds;
    // The lists below run in parallel, one entry for each link. The parameters only point to them,
    // so they have to live until Detour has built its data.
    for (auto& link : _ground.Links) {
      linkEnds.push_back(link.Ends);
      linkIds.push_back(unsigned(link.Id));
    }
    std::vector<float> linkReaches(linkIds.size(), LinkReach);
    std::vector<uint16_t> linkFlags(linkIds.size(), NavAreaMask::Only(NavAreas::Link).Bits);
    std::vector<unsigned char> linkAreas(linkIds.size(), NavAreas::Link);
    std::vector<unsigned char> linkDirections(linkIds.size(), DT_OFFMESH_CON_BIDIR);

    dtNavMeshCreateParams tile{
        .verts = _polygons->verts,
        .vertCount = _polygons->nverts,
        .polys = _polygons->polys,
        .polyFlags = _polygons->flags,
        .polyAreas = _polygons->areas,
        .polyCount = _polygons->npolys,
        .nvp = _polygons->nvp,
        .detailMeshes = _heights->meshes,
        .detailVerts = _heights->verts,
        .detailVertsCount = _heights->nverts,
        .detailTris = _heights->tris,
        .detailTriCount = _heights->ntris,
        .offMeshConVerts = reinterpret_cast<const float*>(linkEnds.data()),
        .offMeshConRad = linkReaches.data(),
        .offMeshConFlags = linkFlags.data(),
        .offMeshConAreas = linkAreas.data(),
        .offMeshConDir = linkDirections.data(),
        .offMeshConUserID = linkIds.data(),
        .offMeshConCount = int(linkIds.size()),
        .tileX = _tile.x,
        .tileY = _tile.y,
        .walkableHeight = _settings.AgentHeight,
        .walkableRadius = _settings.AgentRadius,
        .walkableClimb = _settings.StepHeight,
        .cs = _settings.CellSize,
        .ch = _settings.CellHeight,
        .buildBvTree = true,
    };
    rcVcopy(tile.bmin, _polygons->bmin);
    rcVcopy(tile.bmax, _polygons->bmax);

    unsigned char* bytes = nullptr;
    int size = 0;
    Check(dtCreateNavMeshData(&tile, &bytes, &size));
    // Detour allocated the bytes, so its own function frees them, even if copying them throws.
    std::unique_ptr<unsigned char, void (*)(void*)> owned(bytes, dtFree);
    return BakedTile(bytes, bytes + size);
  }

  IntVec2 _tile;
  // Borrowed, like the settings: both must outlive the baker.
  const NavGround& _ground;
  const NavSettings& _settings;
  bool _isFlat = false;
  // Recast works from here on: where numbers are large they are coarse, and it relies on their being exact.
  Vec3 _origin{0};

  // Logs nothing and takes no times.
  rcContext _context{false};
  RecastPart<rcCompactHeightfield> _cells{rcAllocCompactHeightfield(), rcFreeCompactHeightfield};
  RecastPart<rcPolyMesh> _polygons{rcAllocPolyMesh(), rcFreePolyMesh};
  RecastPart<rcPolyMeshDetail> _heights{rcAllocPolyMeshDetail(), rcFreePolyMeshDetail};
};

}  // namespace

// The baker needs at least one triangle, or its box would have no extent to build a field from.
BakedTile BakeTile(IntVec2 tile, const NavGround& ground, const NavSettings& settings) {
  return ground.Triangles.empty() ? BakedTile() : TileBaker(tile, ground, settings).Bake();
}

}  // namespace engine
