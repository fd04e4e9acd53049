/*
 * Binds the older town's items to their JSON keys; the list and each item's spot are optional.
 */
#include "game/data/map/LegacyMap.h"

namespace data {

void LegacyMap::LegacyMapItem::Spot::Fields(engine::Fields& f) { f("name", Name); }

void LegacyMap::LegacyMapItem::Fields(engine::Fields& f) {
  f("assetKey", AssetKey);
  f("spot", SpotValue);
}

void LegacyMap::Fields(engine::Fields& f) { f("items", Items); }

}  // namespace data
