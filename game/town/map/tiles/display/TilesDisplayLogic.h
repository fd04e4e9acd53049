#pragma once

#include "game/content/TemplatePool.h"
#include "game/town/map/decorgrids/IDecorGrids.h"
#include "game/town/map/tiles/model/TileMaps.h"

namespace town::map {

using TilesPool = content::TemplatePool<SceneObject>;

// Shows tiles of one grid as objects from the pool. A template has its origin at the corner of the anchor cell.
class TilesDisplayLogic {
 public:
  struct Ctx {
    Ref<IDecorGrid> DecorGrid;
    Ref<map::TilesPool> TilesPool;
    Ref<Transform> Parent;
    // See `DecorGridView`.
    std::string Looks;
  };

  explicit TilesDisplayLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Instead of all that was there.
  void Draw(const TileMap& tiles);
  void Clear();

  SceneObject& Add(const Tile& tile, IntVec2 anchor);
  void RemoveLast();

 private:
  Ctx _ctx;
  std::vector<Ref<SceneObject>> _views;
};

}  // namespace town::map
