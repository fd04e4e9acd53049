#pragma once

#include "standins/backend/Call.h"

// The older town's map, on which the player's buildings stand in regions.
namespace standins::backend {

// By their ids, in the order in which they open.
std::vector<std::string> OpenRegionsOf(Call& call);
// Those that are still closed, with the levels that open them.
Json DescribeClosedRegions(Call& call);
// How much of each kind the player has there.
Json DescribeBelongings(Call& call);
// All that the player has on the map.
Json DescribeProducts(Call& call);
// The id of the description of what has this model there, but for what a season gave; nothing when there is none.
std::optional<int64_t> FindOnMap(Call& call, const std::string& assetKey);

}  // namespace standins::backend
