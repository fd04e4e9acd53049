#include "game/legacy/seasons/EventRequests.h"

#include "game/api/endpoints/SeasonalRequests.h"
#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"

namespace legacy::EventRequests {

using api::Inner;
using minigames::frame::EventTargetStatus;

namespace {

template <class Request>
Task<EventLandingInfo> AskForLanding(std::string seasonalBusinessId, api::Failures failures) {
  constexpr int Ok = 200;
  auto response = co_await The<api::Api>().Get<Request>()->GetAsync({std::move(seasonalBusinessId)}, failures);
  if (response->StatusCode != Ok) throw TransportFailure("There is no landing: " + response->ErrorMessage);
  co_return EventLandingParser::Parse(ParseWireJson(response->Bytes));
}

}  // namespace

Task<EventLandingInfo> GetLanding(std::string seasonalBusinessId, api::Failures failures) {
  return AskForLanding<api::ApiGetSeasonalLanding>(std::move(seasonalBusinessId), failures);
}

Task<EventLandingInfo> PostLanding(std::string seasonalBusinessId, api::Failures failures) {
  return AskForLanding<api::ApiPostSeasonalLandingBlackFriday>(std::move(seasonalBusinessId), failures);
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

Task<FinishedTarget> FinishTarget(std::string seasonalBusinessId, int target) {
  auto request = The<api::Api>().Get<api::ApiPostSeasonalFinishLevel>();
  api::RequestApiPostSeasonalFinishLevel finished{std::move(seasonalBusinessId), target};
  // Who has lost the answer may ask again, and after the last target that is all that tells of the end. The player
  // hears only when the last try has failed, too.
  auto response = co_await request->Execute(finished, api::Failures::Silent);
  if (!response->Success) response = co_await request->Execute(finished, api::Failures::Silent);
  if (!response->Success) response = co_await request->GetAsync(finished);
  co_return Inner<FinishedTarget, "statuses">(ParseWireJson(response->Bytes));
}

}  // namespace legacy::EventRequests
