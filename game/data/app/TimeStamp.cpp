/*
 * Ties the seconds to a field name without a capital.
 */
#include "game/data/app/TimeStamp.h"

namespace data {

void TimeStamp::Fields(engine::Fields& f) { f("timestamp", Timestamp); }

}  // namespace data
