#include "game/town/root/wiring/Looks.h"

#include "game/config/quality/PerformanceQualityEntity.h"
#include "game/config/quality/QualityChangeLogic.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Town.h"

namespace town::wiring {

void AddQualityChange(Town& town) {
  if (auto& name = town.Config->QualityAssetName; !name.empty()) town.Keep(New<config::QualityChangeLogic>(name));
}

void AddPerformanceQuality(Town& town) {
  town.Add<config::PerformanceQualityEntity>({
      .Config = town.Config->PerformanceConfig,
      .Analytics = town.App.Analytics,
  });
}

}  // namespace town::wiring
