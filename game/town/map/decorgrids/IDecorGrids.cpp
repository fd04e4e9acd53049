/*
 * Tells whether a decor fits in some district, by asking the grids for available cells until one
 * of them has any.
 */
#include "game/town/map/decorgrids/IDecorGrids.h"

#include "game/town/map/grid/GridUtils.h"

namespace town::map {

bool IReadOnlyDecorGrids::HasPlaceForBuild(const data::ImmovableGrid& footprint) const {
  return std::ranges::any_of(GetDistrictIds(), [&](int64_t id) {
    return !GridUtils::GetAvailableCoordsForItem({footprint.SizeX, footprint.SizeY}, *GetGrid(id)->GetGrid(), true)
                .empty();
  });
}

}  // namespace town::map
