/*
 * Puts the town's traffic together and wires it to the map's signals. The units logic holds the
 * vehicles, the roads logic knows the lanes and spawn points, and the spawn logic brings the two
 * together. Trade creates and removes vehicles through them, and clicks are turned into map items.
 * The constructor's steps depend on their order: spawning and trade use the units, and the first
 * vehicles are made once both exist.
 */
#include "game/town/population/vehicles/VehiclesEntity.h"

#include "game/content/TransformContent.h"
#include "game/town/population/trade/RoamerTradeEntity.h"
#include "game/town/population/vehicles/VehicleFocusLogic.h"
#include "game/town/population/vehicles/VehiclesSpawnLogic.h"

namespace town::population {

VehiclesEntity::VehiclesEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddUnits();
  AddSpawning();
  AddTrade();
  FollowTheMap();
  CreateInitialVehicles();
}

void VehiclesEntity::AddUnits() {
  auto& config = *_ctx.Config;
  auto root = AddTo(this, New<content::TransformContent>(VehiclesRootName))->Get();
  auto pool =
      AddTo(this, New<content::TemplatePool<VehicleContainerView>>(config.VehicleContainerTemplate, root.Get(), true));
  auto factory = AddTo(this, New<VehicleViewFactory>({_ctx.AssetLoader, pool, config.PartsConfig}));
  _units = AddTo(this, New<VehicleUnitsLogic>({factory, config.MovementConfig, config.RigConfig}));

  AddTo(this, _ctx.SceneClick.Subscribe([this](const ClickInteraction& click) {
    // Clicks on anything else find no unit and are dropped.
    if (auto unit = _units->Get(click.Data.As<VehicleContainerView>())) _ctx.MapItemClick->Execute(unit->MapItem());
  }));
}

void VehiclesEntity::AddSpawning() {
  _roads = New<VehicleRoadsLogic>({_ctx.Config->SpawnConfig, _ctx.GetAllPaths, _ctx.GetAllSpawnPoints});
  _spawn = AddTo(this, New<VehiclesSpawnLogic>({
                           .Roads = _roads,
                           .VehicleUnits = _units,
                           .Config = _ctx.Config->SpawnConfig,
                           .OverlapConfig = _ctx.Config->OverlapConfig,
                           .IsVehiclesPaused = _ctx.IsVehiclesPaused,
                           .IsVehiclesVisible = _ctx.IsVehiclesVisible,
                       }));
}

void VehiclesEntity::AddTrade() {
  auto focus = AddTo(this, New<VehicleFocusLogic>({_ctx.CameraControl, _ctx.Config->FocusConfig}));
  auto spawn = [this](const Ref<data::MapItem>& item) -> Ref<Transform> {
    // Creates the unit as well as placing it, so trade needs no call of its own for that.
    return &_spawn->SpawnPurchasedVehicle(data::AsVehicle(item))->View()->GetTransform();
  };
  AddTo(this, New<RoamerTradeEntity>({
                  .Type = data::MapItemType::VEHICLE,
                  .Services = _ctx.Trade,
                  .Spawn = spawn,
                  .FocusPurchased = [focus](Ref<Transform> target) { return focus->FocusPurchased(target); },
                  .Contains = [this](int64_t id) { return _units->Contains(id); },
                  .Remove = [this](int64_t id) { _units->Remove(id); },
              }));
}

void VehiclesEntity::FollowTheMap() {
  AddTo(this, _ctx.IsVehiclesVisible->Subscribe([this](bool visible) {
    _units->SetVisible(visible);
    _units->SetPaused(!visible);
  }));
  AddTo(this, _ctx.IsVehiclesPaused->Subscribe([this](bool paused) { _units->SetPaused(paused); }));
  AddTo(this, _ctx.RefreshRoads.Subscribe([this] { _roads->Refresh(); }));
  AddTo(this, _ctx.RefreshVehicles.Subscribe([this] {
    // Releasing doesn't change the map that is walked here, and for one that already waits,
    // without a lane, it changes nothing.
    for (auto& unit : _units->GetAll()) {
      if (!_roads->Contains(unit->CurrentPath())) unit->Release();
    }
  }));
}

void VehiclesEntity::CreateInitialVehicles() {
  // The lanes must be known before SpawnInitial asks for points.
  _roads->Refresh();
  // Each is tried on its own, so a model that isn't loaded or a repeated id doesn't keep out those
  // after it.
  for (auto& item : _ctx.MapItems) LogFailures([&] { _units->Create(item); });
  _spawn->SpawnInitial();
}

}  // namespace town::population
