#pragma once

namespace legacy::wiring {

class RegionMap;

// Stars over buildings: for what they have earned, and for news of the partners who live there.
void AddMining(RegionMap& map);
void AddServiceStars(RegionMap& map);

}  // namespace legacy::wiring
