#pragma once

#include "engine/tasks/Task.h"
#include "game/data/loot/RewardType.h"

namespace network {
class INetworkClient;
}

namespace town {

// Asks the backend how much the player has, through whichever of its answers carry that.
class UserResourcesRequestFactory final : public Object {
 public:
  explicit UserResourcesRequestFactory(Ref<network::INetworkClient> networkClient);

  // Reads each answer once, and tells all that they carry, asked for or not. What failed is left out, and makes the
  // second `false`.
  Task<std::pair<data::RewardMap, bool>> Request(std::vector<data::RewardType> rewardTypes);

 private:
  Ref<network::INetworkClient> _networkClient;
};

}  // namespace town
