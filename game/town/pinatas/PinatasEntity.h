#pragma once

#include "engine/streams/Dictionary.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/loot/Pinatas.h"

namespace network {
class INetworkClient;
}

namespace town {

using PinataTable = Dictionary<std::string, data::PinataAvalibility>;

// Knows when the town's small sources of rewards give again, and claims from them. What the backend fails to tell stays
// as it was.
class PinatasEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    Ref<PinataTable> Pinatas;
    Observable<> UpdatePinatas;
    // See `IUserResources`.
    std::function<std::shared_ptr<void>()> BeginClaim;
  };

  explicit PinatasEntity(Ctx ctx);

  // Asks the backend first, and else answers what it has told last, also in a claim.
  Task<std::optional<data::PinataAvalibility>> GetPinata(std::string id);
  // Nothing when it has failed.
  Task<std::optional<data::PinataCollectReward>> GetReward(std::string id);

 private:
  Task<> UpdateAll();

  Ctx _ctx;
  int _askers = 0;
};

}  // namespace town
