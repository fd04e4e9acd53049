/*
 * Fills a provider from JSON lists and hands out random copies of what they hold. The texts are
 * joined into one list in their given order, which the base class sorts by kind; each random
 * getter then draws from the list of its kind.
 */
#include "game/town/map/items/DevMapItemProvider.h"

#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/data/Records.h"
#include "engine/random/Random.h"

namespace town::map {

namespace {

constexpr int FirstCopyId = 500;
constexpr int CopyIdsEnd = 5000;

std::vector<Ref<data::MapItem>> ReadItems(const std::vector<std::string>& jsonTexts) {
  std::vector<Ref<data::MapItem>> items;
  for (auto& text : jsonTexts) {
    std::ranges::copy(FromJsonText<std::vector<Ref<data::MapItem>>>(text), std::back_inserter(items));
  }
  return items;
}

// Changes a clone, so that the item in the list keeps its ids. The two ids are drawn separately,
// and the cast at the end brings the clone back to the kind of its list.
template <class Kind>
Ref<Kind> RandomCopy(const std::vector<Ref<Kind>>& items) {
  // There is nothing to draw from an empty list, so callers have to expect a null.
  if (items.empty()) return nullptr;
  auto& random = The<Random>();
  auto copy = items[random.Int(0, int(items.size()))]->Clone();
  copy->Id = random.Int(FirstCopyId, CopyIdsEnd);
  copy->ShopItemId = random.Int(FirstCopyId, CopyIdsEnd);
  return copy.template As<Kind>();
}

}  // namespace

Ref<DevMapItemProvider> DevMapItemProvider::Load() {
  std::vector<std::string> texts;
  for (auto key : Lists) texts.push_back(The<Assets>().Load<TextAsset>(key)->Text());
  return New<DevMapItemProvider>(texts);
}

DevMapItemProvider::DevMapItemProvider(const std::vector<std::string>& jsonTexts)
    : MapItemsProvider(ReadItems(jsonTexts)) {}

Ref<data::DistrictMapItem> DevMapItemProvider::RandomDistrict() const { return RandomCopy(Districts()); }
Ref<data::ImmovableMapItem> DevMapItemProvider::RandomDecor() const { return RandomCopy(Decors()); }
Ref<data::VehicleMapItem> DevMapItemProvider::RandomVehicle() const { return RandomCopy(Vehicles()); }
Ref<data::PersonMapItem> DevMapItemProvider::RandomCharacter() const { return RandomCopy(Characters()); }

}  // namespace town::map
