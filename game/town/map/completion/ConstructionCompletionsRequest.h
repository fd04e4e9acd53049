#pragma once

#include "game/network/requests/BaseRequest.h"
#include "game/town/map/completion/DistrictConstructionCompletion.h"

namespace town::map {

using ConstructionCompletionsRequest = network::BaseGetRequest<"v1", "map/districts/construction-completions",
                                                               std::vector<DistrictConstructionCompletion>>;

}  // namespace town::map
