#pragma once

#include "game/town/map/decorgrids/IDecorGrids.h"
#include "game/town/map/tiles/TilesEntity.h"

namespace town::map {

// A district of 32 by 32 cells around the origin, without a model, and the town's ground on it. Paths may come into
// each of its blocks from all sides.
struct TestDistrict {
  static constexpr int64_t Id = 7;

  // With the settings of the game.
  explicit TestDistrict(std::vector<BoundRect> blocks);

  void Build(int64_t decorId, IntVec2 anchor, IntVec2 size) {
    Grid->GetGrid()->Insert(GridItem(decorId, size), anchor);
  }
  // Until then the settings can be changed.
  void Start() { Tiles = New<TilesEntity>(Settings); }

  Ref<Command<int64_t, float>> RefreshTiles = New<Command<int64_t, float>>();
  Ref<Command<bool, std::optional<int64_t>>> SetTilesVisible = New<Command<bool, std::optional<int64_t>>>();
  Ref<Command<int64_t>> ClearMap = New<Command<int64_t>>();
  Ref<IDecorGrid> Grid;
  TilesEntity::Ctx Settings;
  Ref<TilesEntity> Tiles;
};

// The tiles that can be seen in the scene, by name and place: "oak 3 0 -2".
std::set<std::string> ShownTiles();

}  // namespace town::map
