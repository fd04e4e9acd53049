/*
 * Gives the mining endpoints their paths and answer types. The list of all records has a fixed
 * path, while the requests for one district add its id at call time, through a method that wraps
 * the base's own.
 */
#pragma once

#include "game/data/loot/DeliveredLoot.h"
#include "game/network/requests/BaseRequest.h"
#include "game/town/attractions/mining/Mining.h"

namespace town::attractions {

using GetMiningsRequest = network::BaseGetRequest<"v1", "district/mining", std::vector<Mining>>;

struct GetMiningRequest : network::BaseGetRequest<"v1", "district", Mining> {
  using BaseGetRequest::BaseGetRequest;

  auto GetAsync(int64_t districtId) const {
    return BaseGetRequest::GetAsync(network::SubPath("{}/mining", districtId));
  }
};

struct GetRewardRequest : network::BasePostRequest<"v1", "district", data::DeliveredLoot> {
  using BasePostRequest::BasePostRequest;

  auto PostAsync(int64_t districtId) const {
    // The sub-path is the one GetMiningRequest reads, for example 7/mining for district 7; here it
    // is posted to, with an empty first argument.
    return BasePostRequest::PostAsync({}, network::SubPath("{}/mining", districtId));
  }
};

struct PossibleRewardsRequest : network::BaseGetRequest<"v1", "district", std::vector<PossibleRewards>> {
  using BaseGetRequest::BaseGetRequest;

  auto GetAsync(int64_t districtId) const {
    return BaseGetRequest::GetAsync(network::SubPath("{}/mining/possible-rewards", districtId));
  }
};

}  // namespace town::attractions
