/*
 * Feeds the districts' lightmaps into the town's: all of them at construction, then a single one
 * for each id that RefreshLightmap sends.
 */
#include "game/town/map/districts/lightmaps/LightmapsLogic.h"

#include "engine/base/Log.h"

namespace town::map {

LightmapsLogic::LightmapsLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _lightmap(AddTo(this, New<TownLightmap>(_ctx.Config, _ctx.UserId))) {
  for (auto& unit : _ctx.DistrictUnits->GetAll()) WriteCell(unit);
  // One save after the loop writes all the cells together.
  _lightmap->Save();

  AddTo(this, _ctx.RefreshLightmap.Subscribe([this](int64_t districtId) {
    WriteCell(_ctx.DistrictUnits->Get(districtId));
    _lightmap->Save();
  }));
}

void LightmapsLogic::WriteCell(const Ref<IDistrictUnit>& unit) {
  if (!unit || !unit->Coord()) return Log::Error("Invalid district unit");
  _lightmap->WriteCell(*unit->Coord(), unit->View()->DistrictView->Lightmap);
}

}  // namespace town::map
