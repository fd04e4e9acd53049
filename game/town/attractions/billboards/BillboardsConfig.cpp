/*
 * Binds the billboard settings to their field names, and checks whether a material has the
 * properties that posters need.
 */
#include "game/town/attractions/billboards/BillboardsConfig.h"

namespace town::attractions {

RECORD(BillboardsConfig)

void BillboardAssetConfig::Fields(engine::Fields& f) {
  f("AssetKey", AssetKey);
  f("SurfaceIds", SurfaceIds);
}

void BillboardsConfig::Fields(engine::Fields& f) {
  f("TransitionTime", TransitionTime);
  f("AssetsConfigs", AssetsConfigs);
  // This and the next come from the PosterProperties base, and are listed here to belong to the
  // same record.
  f("PosterProperty", PosterProperty);
  f("TransitionProperty", TransitionProperty);
}

bool BillboardsConfig::IsMaterialValid(const Material& material) const {
  bool isValid = AreIn(material);
  if (!isValid) Log::Error("Decor billboard material has no required property");
  return isValid;
}

}  // namespace town::attractions
