#pragma once

namespace legacy::wiring {

class RegionMap;

// The quests that subscribers get each day.
void AddDailyQuests(RegionMap& map);

}  // namespace legacy::wiring
