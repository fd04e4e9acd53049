#include "game/legacy/seasons/EventRequests.h"

#include "game/api/endpoints/SeasonalRequests.h"
#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"

namespace legacy::EventRequests {

using api::Inner;
using minigames::frame::EventTargetStatus;

namespace {

template <class Request>
Task<EventLandingInfo> AskForLanding(Ref<const Object> owner, std::string seasonalBusinessId) {
  constexpr int Ok = 200;
  auto response =
      co_await The<api::Api>().Get<Request>()->ExecuteUntilAnswered(*owner, {std::move(seasonalBusinessId)});
  if (response->StatusCode != Ok) throw TransportFailure("There is no landing: " + response->ErrorMessage);
  co_return EventLandingParser::Parse(ParseWireJson(response->Bytes));
}

}  // namespace

Task<EventLandingInfo> GetLanding(Ref<const Object> owner, std::string seasonalBusinessId) {
  return AskForLanding<api::ApiGetSeasonalLanding>(std::move(owner), std::move(seasonalBusinessId));
}

Task<EventLandingInfo> PostLanding(Ref<const Object> owner, std::string seasonalBusinessId) {
  return AskForLanding<api::ApiPostSeasonalLandingBlackFriday>(std::move(owner), std::move(seasonalBusinessId));
}

Task<EventTargetStatus> GetTargetStatus(std::string seasonalBusinessId, int target) {
  auto request = The<api::Api>().Get<api::ApiGetSeasonalLevelState>();
  auto response = co_await request->GetAsync({std::move(seasonalBusinessId), target});
  co_return Inner<EventTargetStatus, "status">(ParseWireJson(response->Bytes));
}

void FinishedTarget::Fields(engine::Fields& f) {
  f("currentLevelStatus", CurrentLevelStatus, FieldOption::Required);
  f("nextLevelStatus", NextLevelStatus);
}

Task<FinishedTarget> FinishTarget(Ref<const Object> owner, std::string seasonalBusinessId, int target) {
  auto request = The<api::Api>().Get<api::ApiPostSeasonalFinishLevel>();
  // Who has lost the answer may ask again, and after the last target that is all that tells of the end.
  auto response = co_await request->ExecuteUntilAnswered(*owner, {std::move(seasonalBusinessId), target});
  if (!response->Success) throw TransportFailure("It is refused: " + response->ErrorMessage);
  co_return Inner<FinishedTarget, "statuses">(ParseWireJson(response->Bytes));
}

}  // namespace legacy::EventRequests
