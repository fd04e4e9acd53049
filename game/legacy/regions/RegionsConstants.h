#pragma once

namespace legacy {

// The regions of the map by their ids, as the backend has them.
namespace RegionsConstants {

inline constexpr auto Center = "CENTER", South = "SOUTH", East = "EAST", North = "NORTH", West = "WEST";
inline constexpr auto West2 = "WEST2", South2 = "SOUTH2", East2 = "EAST2";
inline constexpr auto Airport = "AIRPORT", Railway = "RAILWAY";
// Ids of the backend that stand for the four sides, and for nothing on this map.
inline constexpr auto Sides = "SIDES", Hill = "HILL";
// The airport looks different once it has a neighbour.
inline constexpr auto AirportWithNorth = "AIRPORT_WITH_NORTH", AirportWithoutNorth = "AIRPORT_WITHOUT_NORTH";

using RegionList = std::vector<std::string>;

// In the order in which they open.
extern const RegionList OrderedSupportedRegions;
// These have no place in that order.
extern const RegionList UniqueSupportedRegions;
extern const RegionList SidesRegions;

// The id that an object of the scene stands for by its name, in whatever letters that is written.
std::string IdOf(std::string name);

// The look that a region has while all these are open.
std::string ConvertRegionName(const std::string& region, const RegionList& regions);

// The regions that the backend's list means.
RegionList GetOpenedRegions(const RegionList& regions);

// What opens together with a region: all before it that are still closed, and itself.
RegionList GetRegionsToOpen(const std::string& regionToOpen, const RegionList& openedRegions);

}  // namespace RegionsConstants

}  // namespace legacy
