#pragma once

namespace legacy::wiring {

class RegionMap;

// Lets buildings change places. The menus must be there.
void AddShuffle(RegionMap& map);

}  // namespace legacy::wiring
