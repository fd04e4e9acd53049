#pragma once

namespace legacy::wiring {

class RegionMap;

// What makes the map another one for a while.
void AddSeasonLooks(RegionMap& map);
void AddAirplane(RegionMap& map);
void AddPromoObjects(RegionMap& map);
void AddBillboards(RegionMap& map);

}  // namespace legacy::wiring
