/*
 * Keeps the products of one moving kind by id and has the derived class spawn them. The first
 * non-empty list of the kind is the initial one; later lists and single spawns only add to it.
 * Taps are resolved through the same map, so an id from `FindTapped` has to be in it.
 */
#include "game/legacy/products/RoamerProducts.h"

namespace legacy {

RoamerProducts::RoamerProducts(const Services& services, std::string metaType, std::string name)
    : _name(std::move(name)) {
  auto isOfKind = [metaType](const api::ProductData& product) { return product.MetaData.MetaType == metaType; };
  // The first product decides for the whole list. An empty list has no kind and is skipped, so it
  // doesn't use up the initial turn.
  auto isInitial = [isOfKind](auto& products) { return !products.empty() && isOfKind(products.front()); };
  auto lists = services.SpawnInitialProducts.Where(isInitial);
  AddTo(this, lists.First().Subscribe([this](auto& products) {
    // A product that fails is logged, and the rest still follow.
    for (auto& product : products) LogFailures([&] { Add(product, true); });
    OnInitialSpawned();
  }));
  // A later one may have what the player has got without buying it.
  AddTo(this, lists.Skip(1).Subscribe([this](auto& products) {
    for (auto& product : products) {
      if (!_products.contains(product.Id)) Add(product, false);
    }
  }));
  AddTo(this, services.SpawnNewProduct.Where(isOfKind).Subscribe([this](auto& product) { Add(product, false); }));
  AddTo(this, services.TapPerform.Subscribe(
                  [this, mode = services.BuildMode, show = services.ShowProduct](const Ref<Object>& tapped) {
                    auto productId = FindTapped(tapped);
                    if (productId && mode->Value() == core::BuildModeType::None)
                      TryInvoke(show, _products.at(*productId));
                  }));
}

void RoamerProducts::Add(const api::ProductData& product, bool isInitial) {
  // Entered before `Spawn`, so the derived class already finds it in `_products`. A duplicate id
  // throws without spawning anything.
  if (!_products.emplace(product.Id, product).second)
    throw ArgumentError(fmt::format("{} product: {} already added", _name, product.Id));
  Spawn(product, isInitial);
}

}  // namespace legacy
