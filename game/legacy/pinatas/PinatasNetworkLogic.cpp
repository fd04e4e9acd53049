/*
 * Keeps a table of pinatas in step with the backend: a full request replaces it, a single one sets
 * one entry, and a claim leaves it as it was.
 */
#include "game/legacy/pinatas/PinatasNetworkLogic.h"

#include "game/api/endpoints/TownRequests.h"
#include "game/api/requests/Api.h"

namespace legacy {

Task<> PinatasNetworkLogic::RequestAllPinatas() {
  auto response = co_await The<api::Api>().Get<api::ApiGetPinatas>()->ExecuteUntilAnswered(*this);
  // The wait can outlast this object, whose table is disposed of with it.
  if (IsDisposed()) co_return;
  data::AvailablePinatas all;
  if (response->StatusCode == 200) {
    // One that can't be read is worth no more than none, and what was known is worth more.
    if (!api::ReadJson(response->Bytes, "ApiGetPinatas",
                       [&](const Json& data) { all = FromJson<data::AvailablePinatas>(data); })) {
      co_return;
    }
  } else {
    Log::Error("ApiGetPinatas failed with code={}", response->StatusCode);
  }
  // After any status but 200 the list is still empty here, so this leaves an empty table.
  _pinatas->Clear();
  for (auto& pinata : all.Pinatas) _pinatas->Set(pinata.Id, pinata);
}

Task<std::optional<data::PinataAvalibility>> PinatasNetworkLogic::GetPinata(std::string pinataId) {
  auto pinata = co_await RequestPinata(this, pinataId);
  // Kept under the id that was asked for, not the one in the answer.
  if (pinata && !IsDisposed()) _pinatas->Set(pinataId, *pinata);
  co_return pinata;
}

Task<std::optional<PinataClaimRewardNetworkData>> PinatasNetworkLogic::ClaimPinataReward(std::string pinataId) {
  return ClaimPinata(std::move(pinataId));
}

}  // namespace legacy
