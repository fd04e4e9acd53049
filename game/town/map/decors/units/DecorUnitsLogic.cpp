/*
 * Makes and removes the units of decors, borrowing a view for each from the factory and giving it
 * back on removal.
 */
#include "game/town/map/decors/units/DecorUnitsLogic.h"

namespace town::map {

std::vector<Ref<IDecorUnit>> DecorUnitsLogic::GetAll() const {
  std::vector<Ref<IDecorUnit>> all;
  for (auto& [id, unit] : _units) all.push_back(unit);
  return all;
}

Ref<IDecorUnit> DecorUnitsLogic::Create(Ref<data::ImmovableMapItem> mapItem) {
  int64_t id = mapItem->Id;
  if (Contains(id)) throw ArgumentError(fmt::format("Decor with id {} already created", id));
  auto view = _ctx.ViewFactory->Get(mapItem->Meta->AssetKey);
  // If the unit's constructor throws, no unit is left to give the view back, so this does.
  try {
    _units.emplace(id, New<DecorUnitEntity>({mapItem, view, _ctx.Grids}));
  } catch (...) {
    _ctx.ViewFactory->Release(view);
    throw;
  }
  _ids[view.Identity()] = id;
  return Get(id);
}

void DecorUnitsLogic::Remove(int64_t id) {
  auto unit = _units.at(id);
  auto view = unit->View();
  unit->Dispose();
  _units.erase(id);
  _ids.erase(view.Identity());
  _ctx.ViewFactory->Release(view);
}

// Remove gives each view back; starting at the end spares the ordered map from shifting its later
// entries.
void DecorUnitsLogic::OnDispose() {
  while (!_units.empty()) Remove(_units.back().first);
}

}  // namespace town::map
