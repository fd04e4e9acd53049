/*
 * Asks the backend about one pinata or claims its reward, and turns the response into a typed
 * answer or nothing. Both requests start their call first and hand the running task to Read, which
 * waits for it.
 */
#include "game/legacy/pinatas/PinataRequests.h"

#include "game/api/endpoints/TownRequests.h"
#include "game/api/requests/Api.h"

namespace legacy {

namespace {

template <class Answer>
Task<std::optional<Answer>> Read(std::string pinataId, const char* name, Task<Ref<api::ApiResponse>> execution) {
  auto response = co_await execution;
  // Stays empty after a failed call, and also when a successful one brings bytes from which no
  // answer is read.
  std::optional<Answer> answer;
  if (response->Success) {
    api::ReadJson(response->Bytes, name, [&](const Json& data) { answer = FromJson<Answer>(data); });
  } else {
    Log::Error("{}:{} failed with code={}", pinataId, name, response->StatusCode);
  }
  co_return answer;
}

}  // namespace

void PinataClaimRewardNetworkData::Fields(engine::Fields& f) {
  f("nextRewardAvailableAt", NextRewardTime, FieldOption::NullIsMissing);
  f("lootBundle", LootBundle);
  f("availableUsages", AvailableUsages);
}

std::optional<api::RewardData> PinataClaimRewardNetworkData::GetRewardData() const {
  // A bundle that holds nothing counts the same as one that never came, so callers have a single
  // case to test.
  return LootBundle && !LootBundle->IsEmpty() ? LootBundle : std::nullopt;
}

Task<std::optional<data::PinataAvalibility>> RequestPinata(Ref<const Object> owner, std::string pinataId) {
  // The id is copied into the request before it is moved into Read, which needs it for the log.
  auto execution = The<api::Api>().Get<api::ApiGetPinata>()->ExecuteUntilAnswered(*owner, {pinataId});
  return Read<data::PinataAvalibility>(std::move(pinataId), "ApiGetPinata", execution);
}

Task<std::optional<PinataClaimRewardNetworkData>> ClaimPinata(std::string pinataId, api::Failures failures) {
  auto execution = The<api::Api>().Get<api::ApiPostClaimPinataReward>()->Execute({pinataId}, failures);
  return Read<PinataClaimRewardNetworkData>(std::move(pinataId), "ApiPostClaimPinataReward", execution);
}

}  // namespace legacy
