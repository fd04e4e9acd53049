/*
 * Translates between the backend's region lists, the names in the scene and the looks on the map.
 * The functions keep no state and return new values.
 */
#include "game/legacy/regions/RegionsConstants.h"

namespace legacy::RegionsConstants {

const RegionList OrderedSupportedRegions{Center, South, East, North, West, West2, South2, East2};
const RegionList UniqueSupportedRegions{Airport, Railway};
const RegionList SidesRegions{South, East, North, West};

namespace {

bool Has(const RegionList& regions, std::string_view region) { return std::ranges::count(regions, region) > 0; }

}  // namespace

std::string IdOf(std::string name) {
  // The cast matters because toupper isn't defined for negative values, which a plain char can
  // have.
  for (char& letter : name) letter = char(std::toupper(uint8_t(letter)));
  return name;
}

std::string ConvertRegionName(const std::string& region, const RegionList& regions) {
  if (region != Airport) return region;
  return Has(regions, North) ? AirportWithNorth : AirportWithoutNorth;
}

RegionList GetOpenedRegions(const RegionList& regions) {
  // SIDES counts only if no side is listed by itself: CENTER, SIDES gives CENTER and all four, but
  // SIDES, EAST gives just EAST.
  bool hasSide = std::ranges::find_first_of(regions, SidesRegions) != regions.end();
  RegionList opened;
  for (auto& region : regions) {
    if (region == Hill) continue;
    if (region != Sides) {
      opened.push_back(region);
    } else if (!hasSide) {
      opened.insert(opened.end(), SidesRegions.begin(), SidesRegions.end());
    }
  }
  return opened;
}

RegionList GetRegionsToOpen(const std::string& regionToOpen, const RegionList& openedRegions) {
  // Regions outside the order open alone, as AIRPORT does.
  if (!Has(OrderedSupportedRegions, regionToOpen)) return {regionToOpen};
  RegionList toOpen;
  for (auto& region : OrderedSupportedRegions) {
    // With CENTER and EAST open, a call for NORTH gives SOUTH, NORTH.
    if (Has(openedRegions, region)) continue;
    toOpen.push_back(region);
    if (region == regionToOpen) break;
  }
  return toOpen;
}

}  // namespace legacy::RegionsConstants
