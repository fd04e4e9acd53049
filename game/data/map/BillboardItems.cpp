/*
 * Binds the billboard records to their JSON keys, with the whole list under "billboards".
 */
#include "game/data/map/BillboardItems.h"

namespace data {

void Billboard::Fields(engine::Fields& f) {
  f("id", Id);
  f("textureKeys", TextureKeys);
  f("showTimeSeconds", ShowTime);
  f("texturesRandomizationSeed", Seed);
}

void BillboardItems::Fields(engine::Fields& f) { f("billboards", AllBillboards); }

}  // namespace data
