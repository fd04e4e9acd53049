#pragma once

#include "engine/streams/Observable.h"
#include "game/town/map/districts/lightmaps/TownLightmap.h"
#include "game/town/map/districts/units/IDistrictUnits.h"

namespace town::map {

// Keeps the town's lightmap like its districts. At the start it looks at all of them, as they may have been bought on
// another device, or have got new models.
class LightmapsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    LightmapsConfig Config;
    Ref<IReadOnlyDistrictUnits> DistrictUnits;
    std::string UserId;
    Observable<int64_t> RefreshLightmap;
  };

  explicit LightmapsLogic(Ctx ctx);

 private:
  void WriteCell(const Ref<IDistrictUnit>& unit);

  Ctx _ctx;
  Ref<TownLightmap> _lightmap;
};

}  // namespace town::map
