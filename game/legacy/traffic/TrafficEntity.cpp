#include "game/legacy/traffic/TrafficEntity.h"

#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/content/TemplateContent.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/traffic/obstacles/Crossings.h"
#include "game/legacy/traffic/obstacles/TrafficLights.h"
#include "game/legacy/traffic/vehicles/VehicleViewBuilder.h"
#include "game/legacy/traffic/vehicles/VehiclesEntity.h"
#include "game/legacy/traffic/vehicles/VehiclesProvider.h"

namespace legacy {

namespace {

bool IsVehicle(const api::ProductData& product) { return product.MetaData.MetaType == "VEHICLE"; }

}  // namespace

TrafficEntity::TrafficEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto isInitial = [](auto& products) { return !products.empty() && IsVehicle(products.front()); };
  AddTo(this, _ctx.SpawnInitialProducts.Where(isInitial).First().Subscribe(
                  [this](auto& products) { SpawnInitialProducts(products); }));
  AddTo(this, _ctx.SpawnNewProduct.Where(IsVehicle).Subscribe([this](auto& product) { AddProduct(product); }));
  AddTo(this, _ctx.SellProduct.Subscribe([this](int64_t productId) { RemoveProduct(productId); }));
  AddTo(this, _ctx.TapPerform.Subscribe([this](const Ref<Object>& tapped) {
    if (auto view = tapped.As<VehicleView>()) ShowProduct(view);
  }));
  AddTo(this, _ctx.FocusVehicle.Subscribe([this](const Ref<Transform>& vehicle) { Focus(vehicle); }));

  auto isOpen = [](auto& regions) { return !regions.empty(); };
  AddTo(this, _ctx.OpenedRegions->Where(isOpen).First().Subscribe([this] { OpenRoads(); }));
}

void TrafficEntity::OpenRoads() {
  AddTo(this, content::AsTemplateContent(_ctx.Provider->Roads))->Get();
  auto& world = The<World>();
  auto roads = New<RoadsCollection>(_ctx.OpenedRegions->Value());
  for (auto& lights : world.FindAll<TrafficLightSystemView>()) AddTo(this, New<TrafficLightLogic>(lights));
  for (auto& crossing : world.FindAll<CrossingSystemView>())
    AddTo(this, New<CrossingLogic>(crossing, _ctx.Provider->CrossingsUpdateInterval));

  auto builder = AddTo(this, New<VehicleViewBuilder>({_ctx.Provider->VehicleViewTemplate, _ctx.RemotePool}));
  _vehicles = AddTo(this, New<VehiclesEntity>({_ctx.Provider, roads, builder}));
  for (auto& [id, product] : _products) _vehicles->AddProduct(id, product.MetaData.AssetKey);
  if (_hasInitialProducts) _vehicles->SpawnInitialProducts();
}

void TrafficEntity::SpawnInitialProducts(const std::vector<api::ProductData>& products) {
  for (auto& product : products) AddProduct(product);
  _hasInitialProducts = true;
  if (_vehicles) _vehicles->SpawnInitialProducts();
}

// It enters the roads when it is its turn.
void TrafficEntity::AddProduct(const api::ProductData& product) {
  if (!_products.emplace(product.Id, product).second)
    throw ArgumentError(fmt::format("Vehicle product: {} already added", product.Id));
  if (_vehicles) _vehicles->AddProduct(product.Id, product.MetaData.AssetKey);
}

void TrafficEntity::RemoveProduct(int64_t productId) {
  if (_products.erase(productId) > 0 && _vehicles) _vehicles->RemoveProduct(productId);
}

void TrafficEntity::ShowProduct(const Ref<VehicleView>& view) const {
  auto productId = _vehicles ? _vehicles->TryGetProduct(view) : std::nullopt;
  if (productId && _ctx.BuildMode->Value() == core::legacy::BuildModeType::None)
    TryInvoke(_ctx.ShowProduct, _products.at(*productId));
}

void TrafficEntity::Focus(const Ref<Transform>& vehicle) const {
  constexpr FocusControl::Chase Chase{
      .MoveDistance = 300, .MoveTime = 0.5f, .FollowDistance = 300, .FollowSpeed = 2, .FollowTime = 5};
  The<FocusControl>().FocusAndFollow(vehicle, Chase, [sound = _ctx.Provider->PlaceSoundEvent] {
    if (!sound.empty()) The<Sounds>().Play(sound);
  });
}

}  // namespace legacy
