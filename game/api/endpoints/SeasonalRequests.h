/*
 * Pairs the seasonal requests with their verbs and addresses. The request structs have no
 * `Fields`, so their members go into the address and not into a JSON body. Endpoints that need the
 * same values share a struct under a second name, so a change to one reaches both.
 */
#pragma once

#include "game/api/requests/Endpoint.h"

// Events of a season, each with its own levels.
namespace api {

struct RequestApiGetSeasonalLanding {
  std::string BusinessId;
};
using RequestApiPostSeasonalLandingBlackFriday = RequestApiGetSeasonalLanding;

// Members fill the placeholders in the order of their declaration: "river" and 2 give
// v2/seasonal-events/river/levels/2. Swapping them would swap the segments.
struct RequestApiGetSeasonalLevelState {
  std::string BusinessId;
  int Target = 0;
};

// Serves both finishing a level and claiming its reward.
struct RequestApiPostSeasonalFinishLevel {
  std::string BusinessId;
  int Level = 0;
};
using RequestApiPostSeasonalClaimReward = RequestApiPostSeasonalFinishLevel;

// All that run or are about to.
struct SeasonalEventsMainApiRequest final : GetRequest<"v1/seasonal-events/main"> {};

struct ApiGetSeasonalLanding final : GetRequest<"v1/seasonal-events/{}/landing", RequestApiGetSeasonalLanding> {};
// Posts to v2, while the landing is read from v1.
struct ApiPostSeasonalLandingBlackFriday final
    : PostRequest<"v2/seasonal-events/{}/landing", RequestApiPostSeasonalLandingBlackFriday> {};
struct ApiGetSeasonalLevelState final : GetRequest<"v2/seasonal-events/{}/levels/{}", RequestApiGetSeasonalLevelState> {
};
struct ApiPostSeasonalFinishLevel final
    : PostRequest<"v2/seasonal-events/{}/levels/{}/finish", RequestApiPostSeasonalFinishLevel> {};
struct ApiPostSeasonalClaimReward final
    : PostRequest<"v1/seasonal-events/{}/levels/{}/claim-reward", RequestApiPostSeasonalClaimReward> {};

}  // namespace api
