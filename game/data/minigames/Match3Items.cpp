#include "game/data/minigames/Match3Items.h"

namespace data {

void Match3Items::Fields(engine::Fields& f) { f("itemsAmountByType", Items); }

}  // namespace data
