/*
 * Registers the record and ties its two host strings to named data fields.
 */
#include "game/town/daily/DailyConfig.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(DailyConfig)

void DailyConfig::Fields(engine::Fields& f) {
  f("ProductionHost", ProductionHost);
  f("TestingHost", TestingHost);
}

}  // namespace town
