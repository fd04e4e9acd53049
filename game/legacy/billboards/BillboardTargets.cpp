/*
 * Registers the list of buildings with posters and names the fields of its entries.
 */
#include "game/legacy/billboards/BillboardTargets.h"

#include "engine/scene/Register.h"

namespace legacy {

RECORD(BillboardTargets)

void BillboardTarget::Fields(engine::Fields& f) {
  f("AssetKey", AssetKey);
  f("Surfaces", Surfaces);
}

}  // namespace legacy
