#pragma once

#include "engine/streams/Dictionary.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/pinatas/PinataRequests.h"

namespace legacy {

// Knows what the small sources of rewards on the region map have to give, as far as the backend has told.
class PinatasNetworkLogic final : public BaseDisposable {
 public:
  using Table = ReadOnlyDictionary<std::string, data::PinataAvalibility>;

  // By their ids.
  Ref<Table> Pinatas() const { return _pinatas; }

  // When that is refused, none is known any more.
  Task<> RequestAllPinatas();
  // What is known of it stays when that is refused.
  Task<std::optional<data::PinataAvalibility>> GetPinata(std::string pinataId);
  Task<std::optional<PinataClaimRewardNetworkData>> ClaimPinataReward(std::string pinataId);

 private:
  Ref<Dictionary<std::string, data::PinataAvalibility>> _pinatas =
      AddTo(this, New<Dictionary<std::string, data::PinataAvalibility>>());
};

}  // namespace legacy
