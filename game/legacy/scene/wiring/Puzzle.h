#pragma once

namespace legacy::wiring {

class RegionMap;

// The pictures among the townsfolk, after the bubbles and the menus.
void AddPuzzle(RegionMap& map);

}  // namespace legacy::wiring
