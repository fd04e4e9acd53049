/*
 * Puts an object from the pool on the anchor cell of each tile in the map, and gives the objects
 * back, last one first, before the next drawing.
 */
#include "game/town/map/tiles/display/TilesDisplayLogic.h"

namespace town::map {

void TilesDisplayLogic::Draw(const TileMap& tiles) {
  Clear();
  for (auto& [anchor, tile] : tiles) {
    if (tile) Add(*tile, anchor);
  }
}

void TilesDisplayLogic::Clear() {
  while (!_views.empty()) RemoveLast();
}

SceneObject& TilesDisplayLogic::Add(const Tile& tile, IntVec2 anchor) {
  // The prefixed name wins when the pool has it; otherwise the plain key is used.
  std::string look = _ctx.Looks + tile.Key;
  SceneObject& view = *_views.emplace_back(_ctx.TilesPool->Get(_ctx.TilesPool->Has(look) ? look : tile.Key));
  view.GetTransform().SetParent(_ctx.Parent.Get(), Transform::Keep::LocalPlace);
  view.GetTransform().SetPosition(_ctx.DecorGrid->CoordToWorld(anchor, true));
  return view;
}

void TilesDisplayLogic::RemoveLast() {
  _ctx.TilesPool->Release(_views.back());
  _views.pop_back();
}

}  // namespace town::map
