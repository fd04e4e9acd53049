/*
 * Keeps the table of districts and the shared count by type in step. Create takes a view from the
 * factory, builds the unit around it, then registers and counts it. Remove goes back through
 * dispose, erase, count and release, and disposal of the whole runs through Remove too.
 */
#include "game/town/map/districts/units/DistrictUnitsLogic.h"

namespace town::map {

std::vector<Ref<IDistrictUnit>> DistrictUnitsLogic::GetAll() const {
  std::vector<Ref<IDistrictUnit>> units;
  for (auto& [id, unit] : _units) units.push_back(unit);
  return units;
}

Ref<IDistrictUnit> DistrictUnitsLogic::Create(const Ref<data::DistrictMapItem>& item) {
  if (!item) throw NullReference("District item is null");
  if (Contains(item->Id)) throw ArgumentError(fmt::format("District with id {} already created", item->Id));

  auto container = _ctx.ViewFactory->Get(AsDistrict(item->Meta)->AssetKey);
  container->Owner().SetName(fmt::format("DistrictContainer_{}", item->Id));
  Ref<DistrictUnitEntity> unit;
  try {
    unit = New<DistrictUnitEntity>(
        {.View = container, .Grid = _ctx.DistrictGrid, .MapItem = item, .GridConfig = _ctx.GridConfig});
  } catch (...) {
    // No unit has taken charge of the view yet, so it goes back to the factory here before the
    // error travels on.
    _ctx.ViewFactory->Release(container);
    throw;
  }
  _units[item->Id] = AddTo(this, unit);
  Count(*item, +1);
  return unit;
}

void DistrictUnitsLogic::Remove(int64_t id) {
  // This reference keeps the unit alive past the erase, as its item and view are needed below. An
  // unknown id throws here, before anything changes.
  auto unit = _units.at(id);
  unit->Dispose();
  _units.erase(id);
  Count(*unit->MapItem(), -1);
  _ctx.ViewFactory->Release(unit->View());
}

void DistrictUnitsLogic::OnDispose() {
  while (!_units.empty()) Remove(_units.back().first);
}

void DistrictUnitsLogic::Count(const data::DistrictMapItem& item, int change) {
  auto& counts = *_ctx.PlacedDistrictTypes;
  auto type = item.GetDistrictType();
  // The first district of a type gives 0 + 1 = 1; removing the last gives 1 - 1 = 0, which drops
  // the entry.
  int count = (counts.Contains(type) ? counts.At(type) : 0) + change;
  if (count > 0) {
    counts.Set(type, count);
  } else {
    counts.Remove(type);
  }
}

}  // namespace town::map
