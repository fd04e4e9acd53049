/*
 * Registers TilesConfig as a record and pairs each of its settings with the name it is stored
 * under.
 */
#include "game/town/map/tiles/TilesConfig.h"

#include "engine/scene/Register.h"

namespace town::map {

RECORD(TilesConfig)

void TilesConfig::Fields(engine::Fields& f) {
  f("TileData", TileData);
  f("TemplatesFolder", TemplatesFolder);
  f("Looks", Looks);
  f("Material", Material);
  f("TilesMaskConfig", TilesMaskConfig);
  f("DefaultSidewalkTilesetId", DefaultSidewalkTilesetId);
}

}  // namespace town::map
