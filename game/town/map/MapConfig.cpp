/*
 * Ties each member of the map's config to a key. The keys are spelled like the members, but as
 * strings they don't follow a renaming, and a new member stays unknown to the visitor until it
 * gets a line here.
 */
#include "game/town/map/MapConfig.h"

#include "engine/scene/Register.h"

namespace town::map {

RECORD(MapConfig)

void MapConfig::Fields(engine::Fields& f) {
  f("DistrictsConfig", DistrictsConfig);
  f("TilesConfig", TilesConfig);
  f("PathsConfig", PathsConfig);
  f("PropsConfig", PropsConfig);
  f("PurchaseRewardConfig", PurchaseRewardConfig);
  f("CharactersConfig", CharactersConfig);
  f("DaytimeConfig", DaytimeConfig);
  f("DecorsConfig", DecorsConfig);
  f("VehiclesConfig", VehiclesConfig);
  f("BillboardsConfig", BillboardsConfig);
  f("PigeonTovnikConfig", PigeonTovnikConfig);
  f("MapEditUiTemplate", MapEditUiTemplate);
  f("DistrictProgressUiTemplate", DistrictProgressUiTemplate);

  f("MapItems", MapItems);
  f("PurchaseUiView", PurchaseUiView);
}

}  // namespace town::map
