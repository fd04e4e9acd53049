#pragma once

#include "engine/tasks/Task.h"
#include "game/api/requests/ApiRequest.h"
#include "game/legacy/seasons/EventLanding.h"

// What the backend is asked about one season, by its business id. All of them throw `TransportFailure` when it refuses,
// and `BadData` for an answer that can't be read.
namespace legacy::EventRequests {

Task<EventLandingInfo> GetLanding(std::string seasonalBusinessId, api::Failures failures = api::Failures::Reported);
// For the seasons that begin for a player only with this.
Task<EventLandingInfo> PostLanding(std::string seasonalBusinessId, api::Failures failures = api::Failures::Reported);

Task<minigames::frame::EventTargetStatus> GetTargetStatus(std::string seasonalBusinessId, int target);

struct FinishedTarget {
  void Fields(engine::Fields& f);

  minigames::frame::EventTargetStatus CurrentLevelStatus{};
  // Not after the last target.
  std::optional<minigames::frame::EventTargetStatus> NextLevelStatus;
};

// Has the reward granted.
Task<FinishedTarget> FinishTarget(std::string seasonalBusinessId, int target);

}  // namespace legacy::EventRequests
