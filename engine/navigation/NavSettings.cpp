/*
 * Hands over each stored setting under its own name; sizes that are derived from them are left
 * out.
 */
#include "engine/navigation/NavSettings.h"

namespace engine {

void NavSettings::Fields(engine::Fields& f) {
  f("AgentRadius", AgentRadius);
  f("AgentHeight", AgentHeight);
  f("StepHeight", StepHeight);
  f("MaxSlope", MaxSlope);
  f("CellSize", CellSize);
  f("CellHeight", CellHeight);
  f("TileSize", TileSize);
  f("DropsIslands", DropsIslands);
}

}  // namespace engine
