/*
 * Declares the step that puts vehicles on the map it is handed.
 */
#pragma once

namespace town::map::steps {

class Map;

void AddVehicles(Map& map);

}  // namespace town::map::steps
