/*
 * Supplies tests with a kit of tiles and a grid, and draws the laid tiles as rows of text. The
 * constructor makes the tiles but no grid: `MakeGrid`, or the test itself, has to set `Cells` and
 * `Maps` before `Build` or `Sketch` can be used. The tile data is written out as text when a
 * tileset or the paths are asked for, so tiles that are added later are not in it.
 */
#include "game/town/map/tiles/test/TestGround.h"

#include "engine/base/Enum.h"
#include "engine/data/Records.h"

namespace town::map {

TestGround::TestGround() {
  using enum TileType;
  // Names the size that s can be merged into, which is the size of S below.
  AddTile("s", SIDEWALK, {1, 1}, "stone")->MergeSizes = std::vector<IntVec2>{{2, 1}};
  AddTile("S", SIDEWALK, {2, 1}, "stone");
  for (IntVec2 decorAt : {IntVec2(1, 1), IntVec2(1, -1), IntVec2(-1, 1), IntVec2(-1, -1)})
    AddTile(fmt::format("c{}_{}", decorAt.x, decorAt.y), SIDEWALK_CORNER, {1, 1}, "stone")->DecorAt = decorAt;

  AddTile("-", PATH_1x1_H, {1, 1}, "sand")->MergeSizes = std::vector<IntVec2>{{2, 1}};
  AddTile("|", PATH_1x1_V, {1, 1}, "sand")->MergeSizes = std::vector<IntVec2>{{1, 2}};
  AddTile("=", PATH_2x1_H, {2, 1}, "sand");
  AddTile("H", PATH_1x2_V, {1, 2}, "sand");
  for (auto type : {PATH_CORNER_UR, PATH_CORNER_UL, PATH_CORNER_DR, PATH_CORNER_DL})
    AddTile(fmt::format("+{}", NameOf(type)), type, {1, 1}, "sand");
  for (auto type : {PATH_T_U, PATH_T_D, PATH_T_L, PATH_T_R})
    AddTile(fmt::format("T{}", NameOf(type)), type, {1, 1}, "sand");

  AddTile(",", LAWN);
  AddTile(";", LAWN, {2, 2});
  AddTile(".", GRASS);
  AddTile(":", GRASS, {2, 2});
}

void TestGround::MakeGrid(IntVec2 size) {
  // Cells count from 0: a grid of 8 by 6 ends at (7, 5).
  IntVec2 last = size - 1;
  // Bottom, top, left and right, each with its end cells and the step into the grid.
  std::vector<GridEdge> edges{{{0, 0}, {last.x, 0}, {0, 1}, true},
                              {{0, last.y}, last, {0, -1}, true},
                              {{0, 0}, {0, last.y}, {1, 0}, true},
                              {{last.x, 0}, last, {-1, 0}, true}};
  Cells = New<Grid>(size, std::vector<BoundRect>{{0, 0, 0, last.x, last.y}}, edges);
  Maps = New<TileMaps>(7, Cells);
}

Ref<Tile> TestGround::AddTile(std::string key, TileType type, IntVec2 size, std::string tileset) {
  // The list and the caller share the tile, so what is set on the result, such as `MergeSizes`,
  // also counts for the kit.
  auto tile = Tiles.emplace_back(New<Tile>());
  tile->Key = std::move(key);
  tile->Type = type;
  tile->Size = size;
  tile->Tileset = std::move(tileset);
  return tile;
}

Ref<Tile> TestGround::AddProp(std::string key, float weight, IntVec2 size, DistrictCompletion window) {
  auto prop = AddTile(std::move(key), TileType::PROP_1x1, size);
  // Each prop is a group of its own, named by its key. Its type stays `PROP_1x1` whatever its
  // size.
  prop->PropConfig = {.Group = prop->Key, .Completion = window, .TileWeight = weight};
  return prop;
}

Ref<TextAsset> TestGround::TileData() const { return New<TextAsset>("TileData", ToJsonText(TilesData{Tiles})); }

Ref<SidewalkTileset> TestGround::Sidewalks() const {
  auto tileset = New<SidewalkTileset>();
  // Must be the tileset named by the sidewalk tiles of the constructor, as others are passed over
  // when the keys are sorted.
  tileset->Id = "stone";
  tileset->TilesConfig = TileData();
  return tileset;
}

Ref<PathsConfig> TestGround::Paths() const {
  auto sand = New<PathTileset>();
  sand->Id = "sand";
  sand->Completion = {0, 1};
  sand->TilesConfig = TileData();
  auto config = New<PathsConfig>();
  config->TileSets = {sand};
  config->PaddingLeftRight = config->PaddingBottomTop = {1, 1};
  // Equal limits leave no choice in the number of paths.
  config->PathsMin = config->PathsMax = 1;
  return config;
}

std::vector<std::string> TestGround::Sketch() const {
  std::vector rows(Cells->Size().y, std::string(Cells->Size().x, ' '));
  auto paint = [&](map::Cells cells, char look) {
    // Turns y around, as the highest row comes first: of 6 rows, y = 4 is `rows[1]`. `exchange`
    // returns what was there before, so anything but a blank is an overlap, and `at` throws for a
    // cell outside the grid.
    for (IntVec2 cell : cells) EXPECT_EQ(std::exchange(rows.at(rows.size() - 1 - cell.y).at(cell.x), look), ' ');
  };
  for (auto& decor : Cells->Items()) paint(decor.Cells(), '#');
  for (auto& [anchor, tile] : Maps->Tiles) {
    // A tile is stored once, at its anchor, and painted over its whole size.
    if (tile) paint({anchor, tile->Size}, tile->Key[0]);
  }
  return rows;
}

}  // namespace town::map
