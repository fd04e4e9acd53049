/*
 * Sends the requests about a season and reads their answers. Both landing requests share one
 * template and differ only in the endpoint. `FinishTarget` notes its target in the preferences
 * before it asks and removes the note once answered, and `IsFinishUnanswered` reads that note, so
 * both must build the same key.
 */
#include "game/legacy/seasons/EventRequests.h"

#include "engine/files/Preferences.h"
#include "game/api/endpoints/SeasonalRequests.h"
#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"
#include "game/config/game/GameConfig.h"

namespace legacy::EventRequests {

using api::Inner;
using minigames::frame::EventTargetStatus;

namespace {

template <class Request>
Task<EventLandingInfo> AskForLanding(Ref<const Object> owner, std::string seasonalBusinessId) {
  constexpr int Ok = 200;
  auto response =
      co_await The<api::Api>().Get<Request>()->ExecuteUntilAnswered(*owner, {std::move(seasonalBusinessId)});
  // Other successes are refused too: a 204, for one, brings no landing to parse.
  if (response->StatusCode != Ok) throw TransportFailure("There is no landing: " + response->ErrorMessage);
  co_return EventLandingParser::Parse(ParseWireJson(response->Bytes));
}

// Of the preference that names the target whose reward a player has asked for, until there is an answer.
std::string UnansweredKey(const std::string& seasonalBusinessId) {
  // Season "s" and player 7 give "SeasonalEventUnansweredPref_s|7", so players who share a device
  // don't see each other's notes.
  return fmt::format("SeasonalEventUnansweredPref_{}|{}", seasonalBusinessId,
                     config::GameConfig::Instance()->UserConfig.Uid);
}

}  // namespace

Task<EventLandingInfo> GetLanding(Ref<const Object> owner, std::string seasonalBusinessId) {
  return AskForLanding<api::ApiGetSeasonalLanding>(std::move(owner), std::move(seasonalBusinessId));
}

Task<EventLandingInfo> PostLanding(Ref<const Object> owner, std::string seasonalBusinessId) {
  return AskForLanding<api::ApiPostSeasonalLandingBlackFriday>(std::move(owner), std::move(seasonalBusinessId));
}

// Takes no owner, and so doesn't go on asking until there is an answer, as the others do.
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
  // Built before the wait and before the id is moved away, so the note removed later is the one
  // set here, even if the player has changed meanwhile.
  auto unanswered = UnansweredKey(seasonalBusinessId);
  // Set before the request goes out, so it remains when the wait is cancelled. A season has one
  // note, and a later target replaces an earlier one.
  The<Preferences>().Set(unanswered, target);
  auto request = The<api::Api>().Get<api::ApiPostSeasonalFinishLevel>();
  // Who has lost the answer may ask again, and after the last target that is all that tells of the end.
  auto response = co_await request->ExecuteUntilAnswered(*owner, {std::move(seasonalBusinessId), target});
  // A token that has run out says nothing of the target.
  constexpr int Unauthorized = 401;
  // This comes before the throw, as a refusal is an answer too and must clear the note.
  if (response->StatusCode != Unauthorized) The<Preferences>().Remove(unanswered);
  if (!response->Success) throw TransportFailure("It is refused: " + response->ErrorMessage);
  co_return Inner<FinishedTarget, "statuses">(ParseWireJson(response->Bytes));
}

bool IsFinishUnanswered(const std::string& seasonalBusinessId, int target) {
  auto unanswered = UnansweredKey(seasonalBusinessId);
  // A note for another target of the season doesn't count.
  return The<Preferences>().Has(unanswered) && The<Preferences>().Int(unanswered) == target;
}

}  // namespace legacy::EventRequests
