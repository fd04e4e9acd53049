#include "game/legacy/pinatas/PinataRequests.h"

#include "game/api/endpoints/TownRequests.h"
#include "game/api/requests/Api.h"

namespace legacy {

namespace {

template <class Request, class Answer>
Task<std::optional<Answer>> Ask(std::string pinataId, api::Failures failures) {
  auto name = ShortTypeName(typeid(Request));
  auto response = co_await The<api::Api>().Get<Request>()->Execute({.pinataId = pinataId}, failures);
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
  return LootBundle && !LootBundle->IsEmpty() ? LootBundle : std::nullopt;
}

Task<std::optional<data::PinataAvalibility>> RequestPinata(std::string pinataId, api::Failures failures) {
  return Ask<api::ApiGetPinata, data::PinataAvalibility>(std::move(pinataId), failures);
}

Task<std::optional<PinataClaimRewardNetworkData>> ClaimPinata(std::string pinataId, api::Failures failures) {
  return Ask<api::ApiPostClaimPinataReward, PinataClaimRewardNetworkData>(std::move(pinataId), failures);
}

}  // namespace legacy
