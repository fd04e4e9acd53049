#pragma once

#include "engine/base/Ref.h"
#include "game/api/items/MetaData.h"

// What the player owns on the region map, and the messages by which others have it shown.
namespace legacy {

// Who looks after a product.
enum class ProductDelegateType : uint8_t { Building, Character, Vehicle };
BOOST_DESCRIBE_ENUM(ProductDelegateType, Building, Character, Vehicle)

// What a card of the menus is about.
enum class CardType { Unknown, Building, Vehicle, Person, Resource };
BOOST_DESCRIBE_ENUM(CardType, Unknown, Building, Vehicle, Person, Resource)

// A product on the map.
class IProductView {
 public:
  virtual ~IProductView() = default;

  virtual legacy::CardType CardType() const = 0;

  // Shows what has been written below.
  virtual void RefreshView() = 0;
  virtual void OnSpawn() = 0;
  virtual void OnDespawn() = 0;

  int64_t ProductId = 0;
  api::MetaData MetaData;
  std::string AssetKey;
  int Refund = 0;
  // The latest refresh hasn't confirmed it.
  bool Temporary = false;
};

// Shows all products of one kind.
class IProductControllerDelegate {
 public:
  virtual ~IProductControllerDelegate() = default;

  // Nothing for a product that isn't shown.
  virtual Ref<IProductView> GetProductView(int64_t productId) const = 0;

  virtual Ref<IProductView> SpawnOne(const api::ProductData& product) = 0;
  virtual void DespawnOne(const Ref<IProductView>& view) = 0;
  virtual void DespawnTemporary() = 0;
  // Shows these products and no others.
  virtual void Refresh(const std::vector<api::ProductData>& products) = 0;
};

using GetProductDelegateFunc = std::function<Ref<IProductControllerDelegate>(ProductDelegateType)>;

// Asks for all products to be shown as the backend has them now.
struct ProductsRefreshRequestMessage {
  // Also loads their models, and tells the sender when that is done.
  bool PreloadAssets = false;
  Ref<Object> RequestSender;
};
struct ProductsRefreshedResponseMessage {};
struct ProductAssetsLoadedMessage {
  Ref<Object> RequestSender;
};

// Asks for one product. Only for buildings is the callback called, with nothing when there is no one to show them.
struct ProductSpawnRequestMessage {
  legacy::ProductDelegateType ProductDelegateType = legacy::ProductDelegateType::Building;
  api::ProductData ProductData;
  std::function<void(const Ref<IProductView>&)> SpawnedCallback;
};

// A product was shown, or its model has come; and one is about to go.
struct ProductViewSpawnCallback {
  Ref<IProductView> View;
};
struct ProductViewDespawnCallback {
  Ref<IProductView> View;
};

}  // namespace legacy
