#pragma once

#include "engine/streams/Observable.h"
#include "engine/streams/Property.h"
#include "game/api/items/MetaData.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/BuildModeType.h"

namespace legacy {

// The player's products of a kind that moves over the map.
class RoamerProducts : public BaseDisposable {
 public:
  struct Services {
    // These also tell of other kinds.
    Observable<std::vector<api::ProductData>> SpawnInitialProducts;
    Observable<api::ProductData> SpawnNewProduct;
    Observable<Ref<Object>> TapPerform;
    // The card of what is tapped opens only in `None`.
    Ref<ReadOnlyProperty<core::BuildModeType>> BuildMode;
    std::function<void(const api::ProductData&)> ShowProduct;
  };

 protected:
  // The meta type is "VEHICLE" or "PERSON"; the log calls one of them by the name.
  RoamerProducts(const Services& services, std::string metaType, std::string name);

  virtual void Spawn(const api::ProductData& product, bool isInitial) = 0;
  // After the last of the initial ones.
  virtual void OnInitialSpawned() {}
  virtual std::optional<int64_t> FindTapped(const Ref<Object>& tapped) const = 0;

  tsl::ordered_map<int64_t, api::ProductData> _products;

 private:
  void Add(const api::ProductData& product, bool isInitial);

  std::string _name;
};

}  // namespace legacy
