/*
 * Chooses the type of tile for a node of a path and draws a key for it from one tileset. GetKeys
 * reads the keys on first use, and all questions about what the set has go through it. Without
 * both straight types the choice falls back to PATH_1x1, and without all four corners a turn gets
 * a straight tile. The free functions at the end ask no tileset, so they may name a type that the
 * set lacks.
 */
#include "game/town/map/tiles/paths/PathTileset.h"

#include "engine/scene/Register.h"
#include "game/town/map/tiles/model/Draw.h"

namespace town::map {

RECORD(PathTileset)

namespace {

using enum PathDirection;
using enum TileType;

struct Turn {
  PathDirection Current, Previous;
  TileType Corner;
};

// Arms are where the path came from and where it goes, with x mirrored. Up after Right has arms to
// the left and up among the cells, which makes UR in the world.
constexpr Turn Turns[] = {
    {Left, Up, PATH_CORNER_DR},    {Left, Down, PATH_CORNER_UR},  {Right, Up, PATH_CORNER_DL},
    {Right, Down, PATH_CORNER_UL}, {Up, Left, PATH_CORNER_UL},    {Up, Right, PATH_CORNER_UR},
    {Down, Left, PATH_CORNER_DL},  {Down, Right, PATH_CORNER_DR},
};

TileType GetSimple1x1TileType(const PathNode& node) {
  return IsSideways(node.CurrentDirection) ? PATH_1x1_H : PATH_1x1_V;
}

}  // namespace

void PathTileset::Fields(engine::Fields& f) {
  f("Id", Id);
  f("DistrictCompletionMin", Completion.Min);
  f("DistrictCompletionMax", Completion.Max);
  f("TilesConfig", TilesConfig);
}

bool PathTileset::HasDirectionTiles() const { return HasAll({PATH_1x1_H, PATH_1x1_V}); }
bool PathTileset::HasCornerTiles() const {
  return HasAll({PATH_CORNER_UR, PATH_CORNER_UL, PATH_CORNER_DR, PATH_CORNER_DL});
}
bool PathTileset::HasIntersectionTiles() const { return HasAll({PATH_T_U, PATH_T_D, PATH_T_L, PATH_T_R}); }

TileType PathTileset::Get1x1TileType(const PathNode& node) const {
  if (!HasDirectionTiles()) return PATH_1x1;
  for (auto [current, previous, corner] : Turns) {
    // The first node of a path has no previous direction and matches no turn, and neither does a
    // node that goes straight on.
    if (current == node.CurrentDirection && previous == node.PreviousDirection && !node.SeparateSegment &&
        HasCornerTiles())
      return corner;
  }
  return GetSimple1x1TileType(node);
}

std::optional<std::string> PathTileset::TryGetRandomTile(TileType type) const { return DrawOneOf(GetKeys(), type); }

const PathTileset::Keys& PathTileset::GetKeys() const {
  // Once the keys are read, a change of Id or TilesConfig no longer has an effect on them.
  if (_tiles) return *_tiles;
  Keys keys;
  for (auto& tile : TilesData::Read(*TilesConfig).Tiles) {
    if (tile->Tileset == Id) keys[tile->Type].push_back(tile->Key);
  }
  return _tiles.emplace(std::move(keys));
}

bool PathTileset::HasAll(std::initializer_list<TileType> types) const {
  return std::ranges::all_of(types, [this](TileType type) { return GetKeys().contains(type); });
}

TileType Get1x1IntersectionTileType(const PathNode& node) {
  PathDirection met = node.CurrentDirection, joining = node.PreviousDirection;
  // A junction needs two directions at right angles; anything else gets the straight tile of the
  // path that is met.
  if (met == None || joining == None || IsSideways(met) == IsSideways(joining)) return GetSimple1x1TileType(node);
  if (IsSideways(met)) return joining == Up ? PATH_T_U : PATH_T_D;
  return joining == Left ? PATH_T_L : PATH_T_R;
}

// Only the straight types have a longer form, two cells along their own direction.
std::optional<TileType> TryGetMergedTileType(TileType type) {
  if (type == PATH_1x1_H) return PATH_2x1_H;
  if (type == PATH_1x1_V) return PATH_1x2_V;
  return {};
}

}  // namespace town::map
