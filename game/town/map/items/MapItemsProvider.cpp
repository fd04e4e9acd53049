/*
 * Splits one list of items into a list for each of four kinds, once, at construction. The order is
 * kept, and an element that is of none of these kinds stays in the full list only.
 */
#include "game/town/map/items/MapItemsProvider.h"

namespace town::map {

namespace {

template <class Kind>
std::vector<Ref<Kind>> ItemsOfKind(const std::vector<Ref<data::MapItem>>& items) {
  std::vector<Ref<Kind>> found;
  for (auto& item : items) {
    if (auto kind = item.template As<Kind>()) found.push_back(kind);
  }
  return found;
}

}  // namespace

MapItemsProvider::MapItemsProvider(std::vector<Ref<data::MapItem>> items)
    : _items(std::move(items)),
      _districts(ItemsOfKind<data::DistrictMapItem>(_items)),
      _decors(ItemsOfKind<data::ImmovableMapItem>(_items)),
      _vehicles(ItemsOfKind<data::VehicleMapItem>(_items)),
      _characters(ItemsOfKind<data::PersonMapItem>(_items)) {}

}  // namespace town::map
