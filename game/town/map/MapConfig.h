#pragma once

#include "engine/data/Fields.h"

namespace engine {
class TextAsset;
}

namespace town {
struct DaytimeConfig;
}

namespace town::population {
struct VehiclesConfig;
struct CharactersConfig;
}  // namespace town::population
namespace town::attractions {
struct BillboardsConfig;
struct PigeonTovnikConfig;
}  // namespace town::attractions

namespace town::map {

class DevPurchaseUiView;
class DistrictProgressUiView;
class MapEditUiView;
struct DecorsConfig;
struct DistrictsConfig;
struct PathsConfig;
struct PropsConfig;
struct PurchaseRewardConfig;
struct TilesConfig;

// The settings of the map's features. Each is a record of its own, with a file in `assets/config/town/`.
struct MapConfig final : Object {
  Ref<map::DistrictsConfig> DistrictsConfig;
  Ref<map::TilesConfig> TilesConfig;
  Ref<map::PathsConfig> PathsConfig;
  Ref<map::PropsConfig> PropsConfig;
  Ref<map::PurchaseRewardConfig> PurchaseRewardConfig;
  Ref<population::CharactersConfig> CharactersConfig;
  Ref<town::DaytimeConfig> DaytimeConfig;
  Ref<map::DecorsConfig> DecorsConfig;
  Ref<population::VehiclesConfig> VehiclesConfig;
  Ref<attractions::BillboardsConfig> BillboardsConfig;
  Ref<attractions::PigeonTovnikConfig> PigeonTovnikConfig;
  Ref<MapEditUiView> MapEditUiTemplate;
  Ref<DistrictProgressUiView> DistrictProgressUiTemplate;

  // The developers' town, as lists of map items, and its panel.
  std::vector<Ref<TextAsset>> MapItems;
  Ref<DevPurchaseUiView> PurchaseUiView;

  void Fields(engine::Fields& f);
};

}  // namespace town::map
