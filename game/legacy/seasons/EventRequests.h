#pragma once

#include "engine/tasks/Task.h"
#include "game/legacy/seasons/EventLanding.h"

// What the backend is asked about one season, by its business id. All of them throw `TransportFailure` when it refuses,
// and `BadData` for an answer that can't be read. Those with an owner ask until there is an answer, and throw
// `OperationCancelled` when the owner has ended.
namespace legacy::EventRequests {

Task<EventLandingInfo> GetLanding(Ref<const Object> owner, std::string seasonalBusinessId);
// For the seasons that begin for a player only with this.
Task<EventLandingInfo> PostLanding(Ref<const Object> owner, std::string seasonalBusinessId);

Task<minigames::frame::EventTargetStatus> GetTargetStatus(std::string seasonalBusinessId, int target);

struct FinishedTarget {
  void Fields(engine::Fields& f);

  minigames::frame::EventTargetStatus CurrentLevelStatus{};
  // Not after the last target.
  std::optional<minigames::frame::EventTargetStatus> NextLevelStatus;
};

// Has the reward granted.
Task<FinishedTarget> FinishTarget(Ref<const Object> owner, std::string seasonalBusinessId, int target);
// Whether that was asked for on this device, and no answer has come, such as when the town was left meanwhile.
bool IsFinishUnanswered(const std::string& seasonalBusinessId, int target);

}  // namespace legacy::EventRequests
