/*
 * Holds the full list of items and four lists by kind, all filled by the constructor and handed
 * out by reference. A reference from a getter is good only while the provider lives.
 */
#pragma once

#include "game/town/map/items/IMapItemsProvider.h"

namespace town::map {

// Sorts a list of items by their kinds.
class MapItemsProvider : public Object, public IMapItemsProvider {
 public:
  explicit MapItemsProvider(std::vector<Ref<data::MapItem>> items);

  const std::vector<Ref<data::MapItem>>& Items() const final { return _items; }
  const std::vector<Ref<data::DistrictMapItem>>& Districts() const final { return _districts; }
  const std::vector<Ref<data::ImmovableMapItem>>& Decors() const final { return _decors; }
  const std::vector<Ref<data::VehicleMapItem>>& Vehicles() const final { return _vehicles; }
  const std::vector<Ref<data::PersonMapItem>>& Characters() const final { return _characters; }

 private:
  // Has to stay the first of the lists: members are initialised in the order of declaration, and
  // the other four are built from this one.
  std::vector<Ref<data::MapItem>> _items;
  std::vector<Ref<data::DistrictMapItem>> _districts;
  std::vector<Ref<data::ImmovableMapItem>> _decors;
  std::vector<Ref<data::VehicleMapItem>> _vehicles;
  std::vector<Ref<data::PersonMapItem>> _characters;
};

}  // namespace town::map
