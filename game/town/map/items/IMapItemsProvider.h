#pragma once

#include "game/data/map/MapItem.h"

namespace town::map {

// All that the player had on the map when the town was loaded, each list in the order of the source.
class IMapItemsProvider {
 public:
  virtual ~IMapItemsProvider() = default;

  // An element is absent where its kind is unknown.
  virtual const std::vector<Ref<data::MapItem>>& Items() const = 0;
  virtual const std::vector<Ref<data::DistrictMapItem>>& Districts() const = 0;
  virtual const std::vector<Ref<data::ImmovableMapItem>>& Decors() const = 0;
  virtual const std::vector<Ref<data::VehicleMapItem>>& Vehicles() const = 0;
  virtual const std::vector<Ref<data::PersonMapItem>>& Characters() const = 0;
};

}  // namespace town::map
