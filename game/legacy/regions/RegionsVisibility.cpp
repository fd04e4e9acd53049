/*
 * Goes through the supported regions at each change, the ordered ones before the unique ones, and
 * tells those that are opened by their converted names.
 */
#include "game/legacy/regions/RegionsVisibility.h"

namespace legacy {

RegionsVisibility::RegionsVisibility(const Ctx& ctx) {
  using namespace RegionsConstants;
  AddTo(this, ctx.Regions->Subscribe([this](const RegionList& opened) {
    for (auto* supported : {&OrderedSupportedRegions, &UniqueSupportedRegions}) {
      for (auto& region : *supported) {
        if (std::ranges::count(opened, region) > 0) _showRegion->Execute(ConvertRegionName(region, opened));
      }
    }
  }));
}

}  // namespace legacy
