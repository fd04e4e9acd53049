/*
 * Matches waiting vehicles with spawn points. The first ones are placed without looking for
 * others, a bought one sends blockers away, and recycling gives up for that turn when the place is
 * taken. They all draw on the units logic, which counts a vehicle as waiting until Spawn gives it
 * a lane.
 */
#include "game/town/population/vehicles/VehiclesSpawnLogic.h"

#include "engine/collide/Colliders.h"
#include "engine/streams/Timers.h"
#include "game/core/ext/CollectionExtensions.h"

namespace town::population {

VehiclesSpawnLogic::VehiclesSpawnLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, Interval(_ctx.Config.RecycleInterval).Subscribe([this] {
    if (_ctx.IsVehiclesVisible->Value() && !_ctx.IsVehiclesPaused->Value()) Recycle();
  }));
}

void VehiclesSpawnLogic::SpawnInitial() {
  // Each spawn uses up one waiting vehicle, so the cap keeps RandomInactive from running out.
  int count = std::clamp(_ctx.Config.InitialDesiredCount, 0, _ctx.VehicleUnits->InactiveCount());
  for (auto& point : _ctx.Roads->GeneratedSpawnPoints() | std::views::take(count)) {
    _ctx.VehicleUnits->RandomInactive()->Spawn(point);
  }
}

Ref<VehicleUnitEntity> VehiclesSpawnLogic::SpawnPurchasedVehicle(const Ref<data::VehicleMapItem>& item) {
  auto unit = _ctx.VehicleUnits->Create(item);
  auto& points = _ctx.Roads->GeneratedSpawnPoints();
  if (points.empty()) throw Failure("The roads have no place for a vehicle");
  auto& point = DrawOneOf(points);
  for (auto& blocker : GetBlockingVehicles(point)) blocker->Release();
  unit->Spawn(point);
  return unit;
}

void VehiclesSpawnLogic::Recycle() {
  auto& units = *_ctx.VehicleUnits;
  auto& points = _ctx.Roads->RecycleSpawnPoints();
  // Checked first, so there is both a point to draw and a vehicle to spawn.
  if (units.InactiveCount() == 0 || units.ActiveCount() >= _ctx.Config.RecycleDesiredCount || points.empty()) return;
  auto& point = DrawOneOf(points);
  if (GetBlockingVehicles(point).empty()) units.RandomInactive()->Spawn(point);
}

std::vector<Ref<VehicleUnitEntity>> VehiclesSpawnLogic::GetBlockingVehicles(const SpawnPointConfig& point) const {
  auto& config = _ctx.OverlapConfig;
  Vec3 centre = point.Path->PathToWorldPosition(point.PathPosition);
  Vec3 direction = point.Path->PathToWorldDirection(point.PathPosition);
  LayerMask mask = config.Mask.empty() ? LayerMask::All() : LayerMask::Of({config.Mask});

  std::vector<Ref<VehicleUnitEntity>> blockers;
  // BoxCastSize is half the box: 1, 1, 1 is doubled to 2, 2, 2.
  for (auto& collider : The<Colliders>().InBox(centre, config.BoxCastSize * 2.0f, LookRotation(direction), mask)) {
    auto unit = _ctx.VehicleUnits->Get(collider->Owner().GetComponent<VehicleContainerView>());
    // At 0 or above it goes the same way or across; oncoming traffic, below 0, is let be.
    if (unit && glm::dot(unit->View()->GetTransform().Forward(), direction) >= 0) blockers.push_back(unit);
  }
  return blockers;
}

}  // namespace town::population
