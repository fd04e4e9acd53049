/*
 * Maps a completion's fields to the names under which they are read and written.
 */
#include "game/town/map/completion/DistrictConstructionCompletion.h"

namespace town::map {

void DistrictConstructionCompletion::Fields(engine::Fields& f) {
  f("districtMapItemId", DistrictMapItemId);
  f("progress", DistrictProgress);
  f("tags", Tags);
}

}  // namespace town::map
