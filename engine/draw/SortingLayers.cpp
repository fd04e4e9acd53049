/*
 * Turns the name of a layer into its index in a fixed list.
 */
#include "engine/draw/SortingLayers.h"

#include "engine/base/Log.h"

namespace engine {

int SortingLayers::Find(std::string_view name) {
  // The order is the result: "worldSpaceUI" gives 1, and a name put before it would shift it.
  constexpr std::array<std::string_view, 3> Names{"Default", "worldSpaceUI", "screenSpaceUI"};
  auto found = std::ranges::find(Names, name);
  if (found != Names.end()) return int(found - Names.begin());
  Log::Warning("There is no sorting layer '{}'", name);
  return 0;
}

}  // namespace engine
