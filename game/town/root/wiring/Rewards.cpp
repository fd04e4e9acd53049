#include "game/town/root/wiring/Rewards.h"

#include "game/town/resources/IUserResources.h"
#include "game/town/rewards/RewardReceivedLogic.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Town.h"

namespace town::wiring {

void AddRewardReceived(Town& town) {
  auto resources = town.Player->UserResources;
  town.Add<RewardReceivedLogic>({
      .RewardReceived = town.Rewards->RewardReceived,
      .AddResource = Calls(resources, &IUserResources::Add),
      .SyncResources = [resources](std::vector<data::RewardType> types) { resources->Update(std::move(types)); },
  });
}

}  // namespace town::wiring
