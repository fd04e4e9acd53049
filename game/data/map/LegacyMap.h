#pragma once

#include "engine/data/Fields.h"

namespace data {

// What the player had built in the older town.
struct LegacyMap {
  struct LegacyMapItem {
    struct Spot {
      std::string Name;

      void Fields(engine::Fields& f);
    };

    std::string AssetKey;
    std::optional<Spot> SpotValue;

    void Fields(engine::Fields& f);
  };

  std::optional<std::vector<LegacyMapItem>> Items;

  void Fields(engine::Fields& f);
};

}  // namespace data
