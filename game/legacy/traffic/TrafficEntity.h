#pragma once

#include "engine/streams/Observable.h"
#include "engine/streams/Property.h"
#include "game/api/items/MetaData.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/BuildModeType.h"

namespace content {
class RemoteTemplatePool;
}

namespace legacy {

class VehicleView;
class VehiclesEntity;
struct VehiclesProvider;

// All that drives on the region map, and what it stops for. It begins with the first open region, and knows the
// player's vehicles before that.
class TrafficEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<VehiclesProvider> Provider;
    Ref<ReadOnlyProperty<std::vector<std::string>>> OpenedRegions;
    // Has the vehicles' models by their keys.
    Ref<content::RemoteTemplatePool> RemotePool;
    // These also tell of products that aren't vehicles.
    Observable<std::vector<api::ProductData>> SpawnInitialProducts;
    Observable<api::ProductData> SpawnNewProduct;
    // By its id.
    Observable<int64_t> SellProduct;
    Observable<Ref<Object>> TapPerform;
    Ref<ReadOnlyProperty<core::legacy::BuildModeType>> BuildMode;
    // Opens the card of a vehicle that was tapped.
    std::function<void(const api::ProductData&)> ShowProduct;
    // Goes to a vehicle, and stays with it for a while.
    Observable<Ref<Transform>> FocusVehicle;
  };

  explicit TrafficEntity(Ctx ctx);

 private:
  void OpenRoads();
  void SpawnInitialProducts(const std::vector<api::ProductData>& products);
  void AddProduct(const api::ProductData& product);
  void RemoveProduct(int64_t productId);
  void ShowProduct(const Ref<VehicleView>& view) const;
  void Focus(const Ref<Transform>& vehicle) const;

  Ctx _ctx;
  tsl::ordered_map<int64_t, api::ProductData> _products;
  bool _hasInitialProducts = false;
  // Once there are roads.
  Ref<VehiclesEntity> _vehicles;
};

}  // namespace legacy
