#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/characters/units/CharacterView.h"
#include "game/legacy/traffic/roads/RoadsCollection.h"
#include "game/legacy/traffic/roads/SpawnPointView.h"

namespace legacy {

class VehicleUnitEntity;
class VehicleView;
struct VehiclesProvider;

// The player's vehicles. Some are on the roads, each on a way of its own that ends where a road does; the others wait
// for their turn.
class VehiclesEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<VehiclesProvider> Provider;
    Ref<RoadsCollection> Roads;
    // Has their models.
    Ref<legacy::IViewBuilder<VehicleView>> ViewBuilder;
  };

  explicit VehiclesEntity(Ctx ctx);

  // It waits at first.
  void AddProduct(int64_t productId, std::string assetKey);
  void RemoveProduct(int64_t productId);
  // Spreads the first ones over the roads, already on the move.
  void SpawnInitialProducts();

  // Of a vehicle on the roads.
  std::optional<int64_t> TryGetProduct(const Ref<VehicleView>& view) const;

 private:
  struct Vehicle final : Object {
    Vehicle(int64_t productId, std::string assetKey) : ProductId(productId), AssetKey(std::move(assetKey)) {}

    int64_t ProductId;
    std::string AssetKey;
    // Once its model has come.
    Ref<VehicleUnitEntity> Unit;
  };
  using Vehicles = std::vector<Ref<Vehicle>>;

  void OnDispose() override;
  void Update();
  void RecycleOne();
  Task<> Spawn(Ref<Vehicle> vehicle, SpawnPointInfo point, float speed);
  void Release(const Ref<Vehicle>& vehicle);
  Route MakeRoute(const Ref<CurvePath>& start);
  std::vector<SpawnPointInfo> GetRandomPoints(size_t count) const;

  Ctx _ctx;
  PathNodeSearch _pathSearch;
  Vehicles _active, _inactive;
};

}  // namespace legacy
