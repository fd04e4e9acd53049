#pragma once

#include "game/ui/billboards/PosterChangeLogic.h"

namespace town::attractions {

// Where a decor carries posters.
struct BillboardAssetConfig {
  std::string AssetKey;
  // The names of objects in its model, which are the ids of their billboards, too.
  std::vector<std::string> SurfaceIds;

  void Fields(engine::Fields& f);
};

struct BillboardsConfig final : Object, ui::billboards::PosterProperties {
  // Of one fade, in or out.
  float TransitionTime = 1;
  std::vector<BillboardAssetConfig> AssetsConfigs;

  void Fields(engine::Fields& f);

  // Logs an error for one that can't show posters.
  bool IsMaterialValid(const Material& material) const;
};

}  // namespace town::attractions
