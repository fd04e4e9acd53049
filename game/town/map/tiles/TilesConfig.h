#pragma once

#include "game/town/map/tiles/basic/TileMaskLogic.h"

namespace engine {
class Material;
}

namespace town::map {

// What the ground of all districts is made of.
struct TilesConfig final : Object {
  // See `TilesData`.
  Ref<TextAsset> TileData;
  // The key of a tile's template is this and the tile's own key. Tiles that have none are left out.
  std::string TemplatesFolder;
  // Folders of templates that some districts show in place of those, by the same keys of tiles.
  std::vector<std::string> Looks;
  // All tiles of a district are drawn as one, with this.
  Ref<engine::Material> Material;
  TileMaskConfig TilesMaskConfig;
  std::string DefaultSidewalkTilesetId;

  void Fields(engine::Fields& f);
};

}  // namespace town::map
