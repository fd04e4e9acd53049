/*
 * Asks which pinatas are available, in general or for one business, and collects the reward for a
 * business.
 */
#pragma once

#include "game/data/loot/Pinatas.h"
#include "game/network/requests/BaseRequest.h"

namespace network {

struct PinatasRequest : BaseGetRequest<"v1", "pinatas", data::AvailablePinatas> {
  using BaseGetRequest::BaseGetRequest;
  // The overload below hides the base's `GetAsync`, so the call without arguments has to be
  // forwarded by hand.
  auto GetAsync() const { return BaseGetRequest::GetAsync(); }
  auto GetAsync(std::string_view businessId) const {
    // A single business has another answer type than the whole list, hence the explicit template
    // argument.
    return BaseGetRequest::GetAsync<data::PinataAvalibility>(SubPath("{}", businessId));
  }
};

struct PinatasRewardRequest : BasePostRequest<"v1", "pinatas", data::PinataCollectReward> {
  using BasePostRequest::BasePostRequest;
  auto PostAsync(std::string_view businessId) const {
    return BasePostRequest::PostAsync({}, SubPath("{}/reward", businessId));
  }
};

}  // namespace network
