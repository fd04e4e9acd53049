/*
 * Connects the player's vehicles to the roads of the region map. Products may arrive before a
 * region is open and then wait in _products. OpenRoads sets up the roads, lights and crossings,
 * creates _vehicles and hands over what has gathered. From then on additions and removals are
 * passed straight on; a null _vehicles means that there are no roads yet.
 */
#include "game/legacy/traffic/TrafficEntity.h"

#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/content/TemplateContent.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/products/RemoteViewBuilder.h"
#include "game/legacy/traffic/obstacles/Crossings.h"
#include "game/legacy/traffic/obstacles/TrafficLights.h"
#include "game/legacy/traffic/vehicles/VehicleView.h"
#include "game/legacy/traffic/vehicles/VehiclesEntity.h"
#include "game/legacy/traffic/vehicles/VehiclesProvider.h"

namespace legacy {

// The base class is initialised before _ctx, so ctx.Products is read before ctx is moved from.
TrafficEntity::TrafficEntity(Ctx ctx) : RoamerProducts(ctx.Products, "VEHICLE", "Vehicle"), _ctx(std::move(ctx)) {
  AddTo(this, _ctx.SellProduct.Subscribe([this](int64_t productId) { RemoveProduct(productId); }));
  AddTo(this, _ctx.FocusVehicle.Subscribe([this](const Ref<Transform>& vehicle) { Focus(vehicle); }));
  // An empty list does not count, and First takes just one that is not, so regions opened later do
  // not build the roads again.
  auto isOpen = [](auto& regions) { return !regions.empty(); };
  // Without what it adds there is still a town, whose other parts hear of the regions after this.
  AddTo(this, _ctx.OpenedRegions->Where(isOpen).First().Subscribe([this] { LogFailures([this] { OpenRoads(); }); }));
}

void TrafficEntity::OpenRoads() {
  // The roads come first, so that the searches below also find what they bring into the world.
  AddTo(this, content::AsTemplateContent(_ctx.Provider->Roads))->Get();
  auto& world = The<World>();
  auto roads = New<RoadsCollection>(_ctx.OpenedRegions->Value());
  for (auto& lights : world.FindAll<TrafficLightSystemView>()) AddTo(this, New<TrafficLightLogic>(lights));
  for (auto& crossing : world.FindAll<CrossingSystemView>())
    AddTo(this, New<CrossingLogic>(crossing, _ctx.Provider->CrossingsUpdateInterval));

  auto builder =
      AddTo(this, New<RemoteViewBuilder<VehicleView>>({_ctx.Provider->VehicleViewTemplate, _ctx.RemotePool}));
  _vehicles = AddTo(this, New<VehiclesEntity>({_ctx.Provider, roads, builder}));
  for (auto& [id, product] : _products) _vehicles->AddProduct(id, product.MetaData.AssetKey);
  // The initial products may be complete before or after the roads open. Here the first case is
  // caught up on, and OnInitialSpawned deals with the second.
  if (_hasInitialProducts) _vehicles->SpawnInitialProducts();
}

// It enters the roads when it is its turn.
void TrafficEntity::Spawn(const api::ProductData& product, bool) {
  if (_vehicles) _vehicles->AddProduct(product.Id, product.MetaData.AssetKey);
}

void TrafficEntity::OnInitialSpawned() {
  _hasInitialProducts = true;
  if (_vehicles) _vehicles->SpawnInitialProducts();
}

void TrafficEntity::RemoveProduct(int64_t productId) {
  // The erase tells whether the id was one of these vehicles. A sale of something else, or of one
  // already gone, ends here.
  if (_products.erase(productId) > 0 && _vehicles) _vehicles->RemoveProduct(productId);
}

std::optional<int64_t> TrafficEntity::FindTapped(const Ref<Object>& tapped) const {
  // Anything that is not a vehicle gives nullopt, and so does a tap before there are roads.
  auto view = tapped.As<VehicleView>();
  return view && _vehicles ? _vehicles->TryGetProduct(view) : std::nullopt;
}

void TrafficEntity::Focus(const Ref<Transform>& vehicle) const {
  constexpr FocusControl::Chase Chase{
      .MoveDistance = 300, .MoveTime = 0.5f, .FollowDistance = 300, .FollowSpeed = 2, .FollowTime = 5};
  The<FocusControl>().FocusAndFollow(vehicle, Chase, [sound = _ctx.Provider->PlaceSoundEvent] {
    if (!sound.empty()) The<Sounds>().Play(sound);
  });
}

}  // namespace legacy
