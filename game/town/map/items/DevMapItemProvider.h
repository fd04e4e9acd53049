#pragma once

#include "game/town/map/items/MapItemsProvider.h"

namespace town::map {

// A town for developers, which the backend knows nothing of. What is bought in it is a copy of something that it has.
class DevMapItemProvider final : public MapItemsProvider {
 public:
  // The lists of the designed one, by their keys.
  static constexpr std::array Lists{"config/town/dev-items/Districts", "config/town/dev-items/Decors",
                                    "config/town/dev-items/Population"};
  static Ref<DevMapItemProvider> Load();

  // Each text is a JSON list of items; anything else is `BadData`.
  explicit DevMapItemProvider(const std::vector<std::string>& jsonTexts);

  // Each with ids of its own; absent when the town has nothing of that kind.
  Ref<data::DistrictMapItem> RandomDistrict() const;
  Ref<data::ImmovableMapItem> RandomDecor() const;
  Ref<data::VehicleMapItem> RandomVehicle() const;
  Ref<data::PersonMapItem> RandomCharacter() const;
};

}  // namespace town::map
