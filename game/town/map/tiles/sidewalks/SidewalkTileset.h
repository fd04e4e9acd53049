#pragma once

#include "engine/assets/TextAsset.h"
#include "engine/data/Fields.h"
#include "game/town/map/grid/Cells.h"

namespace town::map {

// The sidewalks of one look, of which each district names one. It answers with keys of tiles.
class SidewalkTileset final : public Object {
 public:
  std::string Id;
  // The tile data. Its own tiles are those that name it.
  Ref<TextAsset> TilesConfig;

  void Fields(engine::Fields& f);

  std::optional<std::string> TryGetSidewalk(IntVec2 size) const;
  std::optional<std::string> TryGetCorner(IntVec2 decorAt) const;

 private:
  struct Keys {
    CellMap<std::vector<std::string>> SidewalksBySize, CornersByDecorPosition;
  };

  const Keys& GetKeys() const;

  mutable std::optional<Keys> _keys;
};

}  // namespace town::map
