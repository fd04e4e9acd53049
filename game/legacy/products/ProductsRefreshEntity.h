#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/products/Products.h"

namespace legacy {

// Has the player's products shown whenever somebody asks for that by a message: buildings by those who look after them,
// people and vehicles by whoever spawns them.
class ProductsRefreshEntity final : public BaseDisposable {
 public:
  struct Ctx {
    GetProductDelegateFunc GetProductDelegate;
    // Loads a model ahead.
    std::function<Task<>(std::string assetKey)> LoadAsset;
    Ref<Command<std::vector<api::ProductData>>> SpawnInitialProducts;
    Ref<Command<api::ProductData>> SpawnNewProduct;
  };

  explicit ProductsRefreshEntity(Ctx ctx);

  // From the first time on that all were shown.
  Ref<ReadOnlyProperty<bool>> IsProductsRefreshed() const { return _isProductsRefreshed; }

 private:
  Task<> Refresh(ProductsRefreshRequestMessage request);
  void Show(const std::vector<api::ProductData>& products);
  Task<> PreloadAssets(std::vector<std::string> assetKeys, Ref<Object> requestSender);
  void Spawn(const ProductSpawnRequestMessage& request);

  Ctx _ctx;
  Ref<Property<bool>> _isProductsRefreshed = AddTo(this, New<Property<bool>>(false));
  // By somebody who waits for no models.
  bool _isAsked = false;
};

}  // namespace legacy
