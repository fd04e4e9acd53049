#pragma once

namespace legacy::wiring {

class RegionMap;

// Their menus, and what a use of their services changes.
void AddPartners(RegionMap& map);

}  // namespace legacy::wiring
