#pragma once

#include "game/legacy/products/RoamerProducts.h"

namespace content {
class RemoteTemplatePool;
}

namespace legacy {

class VehiclesEntity;
struct VehiclesProvider;

// All that drives on the region map, and what it stops for. It begins with the first open region, and knows the
// player's vehicles before that.
class TrafficEntity final : public RoamerProducts {
 public:
  struct Ctx {
    Ref<VehiclesProvider> Provider;
    Services Products;
    // By its id.
    Observable<int64_t> SellProduct;
    Ref<ReadOnlyProperty<std::vector<std::string>>> OpenedRegions;
    // Has the vehicles' models by their keys.
    Ref<content::RemoteTemplatePool> RemotePool;
    // Goes to a vehicle, and stays with it for a while.
    Observable<Ref<Transform>> FocusVehicle;
  };

  explicit TrafficEntity(Ctx ctx);

 private:
  void OpenRoads();
  void Spawn(const api::ProductData& product, bool isInitial) override;
  void OnInitialSpawned() override;
  std::optional<int64_t> FindTapped(const Ref<Object>& tapped) const override;
  void RemoveProduct(int64_t productId);
  void Focus(const Ref<Transform>& vehicle) const;

  Ctx _ctx;
  bool _hasInitialProducts = false;
  // Once there are roads.
  Ref<VehiclesEntity> _vehicles;
};

}  // namespace legacy
