/*
 * Keeps each vehicle under its item's id, and that id under its view's identity, so that a view
 * leads back to its unit. Create and Remove change both maps together. One frame subscription
 * drives the units unless paused; a unit that runs out of road stays in the map, waiting.
 */
#include "game/town/population/vehicles/VehicleUnitsLogic.h"

#include "engine/frame/Clock.h"
#include "engine/random/Random.h"
#include "engine/streams/Timers.h"

namespace town::population {

VehicleUnitsLogic::VehicleUnitsLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, EveryFrame().Subscribe([this] {
    if (_isPaused) return;
    for (auto& unit : GetAll()) unit->Update(The<Clock>().DeltaTime());
  }));
}

Ref<VehicleUnitEntity> VehicleUnitsLogic::Create(const Ref<data::VehicleMapItem>& item) {
  // Checked before a view is taken, so a duplicate leaves nothing to give back.
  if (Contains(item->Id)) throw ArgumentError(fmt::format("Vehicle with id {} already created", item->Id));
  auto view = _ctx.ViewFactory->Get(item->Meta->AssetKey);
  auto unit = New<VehicleUnitEntity>({item, view, _ctx.MovementConfig, _ctx.RigConfig});
  unit->SetVisible(_isVisible);
  _units[item->Id] = unit;
  _views[view.Identity()] = item->Id;
  return unit;
}

void VehicleUnitsLogic::Remove(int64_t id) {
  auto unit = _units.at(id);
  unit->Dispose();
  _units.erase(id);
  // Forgotten before the factory gets the view back, as it may serve another vehicle.
  _views.erase(unit->View().Identity());
  _ctx.ViewFactory->Release(unit->View());
}

Ref<VehicleUnitEntity> VehicleUnitsLogic::Get(const Ref<VehicleContainerView>& view) const {
  auto found = _views.find(view.Identity());
  return found == _views.end() ? nullptr : _units.at(found->second);
}

int VehicleUnitsLogic::ActiveCount() const {
  return int(std::ranges::count_if(GetAll(), [](auto& unit) { return unit->IsActive(); }));
}

Ref<VehicleUnitEntity> VehicleUnitsLogic::RandomInactive() const {
  int toSkip = The<Random>().Int(0, InactiveCount());
  for (auto& unit : GetAll()) {
    // Active ones don't count: with 1 to skip, the first waiting unit lowers it to 0 and the
    // second is returned.
    if (!unit->IsActive() && toSkip-- == 0) return unit;
  }
  return nullptr;
}

void VehicleUnitsLogic::SetVisible(bool visible) {
  _isVisible = visible;
  for (auto& unit : GetAll()) unit->SetVisible(visible);
}

void VehicleUnitsLogic::OnDispose() {
  while (!_units.empty()) Remove(_units.back().first);
}

}  // namespace town::population
