#pragma once

#include "game/api/requests/ApiRequest.h"
#include "game/api/rewards/RewardData.h"
#include "game/data/loot/Pinatas.h"

namespace legacy {

// What a pinata has given, and when it gives again.
struct PinataClaimRewardNetworkData {
  void Fields(engine::Fields& f);

  // Nothing when there is nothing in it.
  std::optional<api::RewardData> GetRewardData() const;

  DateTime NextRewardTime;
  std::optional<api::RewardData> LootBundle;
  int AvailableUsages = 0;
};

// These answer nothing after a failure, which the log tells. The first is asked until there is an answer.
Task<std::optional<data::PinataAvalibility>> RequestPinata(Ref<const Object> owner, std::string pinataId);
Task<std::optional<PinataClaimRewardNetworkData>> ClaimPinata(std::string pinataId,
                                                              api::Failures failures = api::Failures::Reported);

}  // namespace legacy
