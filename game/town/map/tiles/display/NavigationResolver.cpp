/*
 * Rebuilds the markers and the list of their surfaces from the tiles just laid, skipping bare
 * cells and sizes without a marker.
 */
#include "game/town/map/tiles/display/NavigationResolver.h"

namespace town::map {

void NavigationResolver::Resolve(float) {
  _navSurfaces.clear();
  _display.Clear();
  for (auto& [anchor, tile] : _ctx.Maps->Tiles) {
    if (!tile || !tile->IsWalkable) continue;
    auto marker = _ctx.TilesCollection->TryGetTile(TileType::NAVIGATION, tile->Size);
    if (!marker) continue;
    if (auto surface = _display.Add(*marker, anchor).GetComponent<population::INavSurfaceView>()) {
      _navSurfaces.push_back(surface);
    } else {
      // A marker without a surface is taken back at once.
      _display.RemoveLast();
    }
  }
}

}  // namespace town::map
