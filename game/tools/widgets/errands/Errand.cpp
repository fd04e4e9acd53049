/*
 * Ties each field of an errand to its key in the data.
 */
#include "game/tools/widgets/errands/Errand.h"

#include "engine/scene/Register.h"

namespace tools::widgets {

RECORD(ErrandList)

void Errand::Fields(engine::Fields& f) {
  f("Title", Title);
  f("Picture", Picture);
  f("Coins", Coins);
}

}  // namespace tools::widgets
