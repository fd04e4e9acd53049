#pragma once

#include "game/core/entity/Topic.h"
#include "game/core/input/BuildModeType.h"
#include "game/legacy/decor/DecorTypeStats.h"
#include "game/legacy/products/Products.h"

namespace legacy {
class BuildingControllerDelegate;
class BuildingView;
struct ProductContext;
}  // namespace legacy

namespace legacy::wiring {

class RegionMap;

// What the player owns on the map, and what happens to it.
struct SharedProducts : Topic {
  tsl::ordered_map<ProductDelegateType, Ref<IProductControllerDelegate>> Delegates;
  // These answer nothing for what isn't there.
  Ref<IProductControllerDelegate> GetProductDelegate(ProductDelegateType type) const;
  Ref<IProductView> GetProductView(int64_t productId) const;
  Ref<BuildingControllerDelegate> Buildings() const;

  // People and vehicles: all at the start, and each that is bought later.
  Ref<Command<std::vector<api::ProductData>>> SpawnInitialProducts = Share();
  Ref<Command<api::ProductData>> SpawnNewProduct = Share();

  Ref<Property<core::BuildModeType>> BuildMode = Share();
  // The building that is being placed, and what kind of decor it is.
  Ref<Property<std::optional<api::MetaData>>> ActiveBuildingMeta = Share();
  Ref<Property<std::string>> ActiveBuildingDecorType = Share();
  // How many of that kind the chosen region has.
  Ref<Property<std::optional<legacy::DecorTypeStats>>> DecorTypeStats = Share();

  Ref<Command<Ref<BuildingView>>> BuildingPurchased = Share();
  // By the id of its description.
  Ref<Command<int64_t>> BuildingSold = Share();

  // From the first time on that all were shown.
  Ref<ReadOnlyProperty<bool>> IsRefreshed;
};

void AddProducts(RegionMap& map);
// Opens the card of what the player has tapped.
void ShowProduct(const ProductContext& product);

}  // namespace legacy::wiring
