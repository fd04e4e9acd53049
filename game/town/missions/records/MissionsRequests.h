/*
 * Two POST requests to the backend: one fetches missions as a QuestLog, the other claims the
 * reward of a single mission.
 */
#pragma once

#include "game/network/requests/BaseRequest.h"
#include "game/town/missions/records/QuestLog.h"

namespace town::missions {

struct MissionsRequest : network::BasePostRequest<"v3", "mission", QuestLog> {
  using BasePostRequest::BasePostRequest;

  // Without ids, all of them.
  auto PostAsync(const std::vector<int64_t>& missionIds = {}) const {
    // The key is sent even when the list is empty.
    return BasePostRequest::PostAsync(Json{{"missionIds", missionIds}});
  }
};

struct MissionsClaimRewardRequest : network::BasePostRequest<"v2", "mission/claim-reward"> {
  using BasePostRequest::BasePostRequest;

  auto PostAsync(int64_t missionId) const {
    // The id goes as a request parameter, in decimal text.
    return BasePostRequest::PostAsync({}, {},
                                      network::RequestParamHelper().AddParam("missionId", std::to_string(missionId)));
  }
};

}  // namespace town::missions
