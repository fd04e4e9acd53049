#pragma once

#include "game/data/loot/LootBundle.h"
#include "game/network/endpoints/MiniGameRequests.h"

namespace data {

struct SuccessRandomData {
  LootBundle Reward;

  void Fields(engine::Fields& f) { f("reward", Reward); }
};

}  // namespace data

namespace network {

// These report a win once. `api::WinReports` does so until it has arrived.
using MiniGameSuccessRequest = MiniGameLevelRequest<"mini-game/success", EmptyNetworkData, data::MiniGameSuccessData>;
using SuccessRandomRequest =
    MiniGameLevelRequest<"mini-game/random/success", MiniGameRequestParams, data::SuccessRandomData>;

}  // namespace network
