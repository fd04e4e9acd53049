#pragma once

#include "engine/test/TestGame.h"
#include "game/town/map/tiles/model/TileMaps.h"
#include "game/town/map/tiles/model/TilesCollectionLogic.h"
#include "game/town/map/tiles/paths/PathsConfig.h"
#include "game/town/map/tiles/sidewalks/SidewalkTileset.h"

namespace town::map {

// A square of cells and a small kit of tiles. The first letter of a key is how its cells look in a sketch:
//
//     s  sidewalk      S  two of them     c  its corner       , ; lawn, large lawn    . : grass, block of it
//     -  |  path       =  H  two of them  +  corner of a path T   junction            a b B  props
//
struct TestGround : testing::Test {
  TestGround();

  // Its edges are all four sides.
  void MakeGrid(IntVec2 size);
  void Build(int64_t id, IntVec2 anchor, IntVec2 size) { Cells->Insert(GridItem(id, size), anchor); }

  Ref<Tile> AddTile(std::string key, TileType type, IntVec2 size = {1, 1}, std::string tileset = "");
  Ref<Tile> AddProp(std::string key, float weight, IntVec2 size = {1, 1}, DistrictCompletion window = {0.25f, 0.75f});
  Ref<TextAsset> TileData() const;
  Ref<TilesCollectionLogic> Collection() const { return New<TilesCollectionLogic>(Tiles, "stone"); }
  Ref<SidewalkTileset> Sidewalks() const;
  // Set for one path straight across.
  Ref<PathsConfig> Paths() const;

  // The highest row first; '#' is a decor and ' ' a bare cell. Tiles that overlap fail the test.
  std::vector<std::string> Sketch() const;

  TestGame Game;
  std::vector<Ref<Tile>> Tiles;
  Ref<Grid> Cells;
  Ref<TileMaps> Maps;
};

}  // namespace town::map
