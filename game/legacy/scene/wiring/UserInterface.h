#pragma once

namespace legacy::wiring {

class RegionMap;

// All menus that need something of the town. The others make themselves when they are first asked for.
void AddUserInterface(RegionMap& map);

}  // namespace legacy::wiring
