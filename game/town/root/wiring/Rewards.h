#pragma once

#include "game/core/entity/Topic.h"
#include "game/data/loot/RewardType.h"
#include "game/town/rewards/RewardEvents.h"

namespace town {
class PinatasEntity;
}

namespace town::wiring {

class Town;

// How what the player gains is shown to them.
struct SharedRewards : Topic {
  Ref<Command<RewardReceivedEvent>> RewardReceived = Share();
  Ref<Command<RewardFxSceneEvent>> PlayRewardFx = Share();
  Ref<Property<bool>> RewardFxIsPlaying = Share();
  // The player looks at what they have just built or earned, and no card should cover it yet.
  Ref<Property<bool>> IsAdmiring = Share();
  Ref<Property<bool>> ShowRewardPromocodes = Share();
  Ref<Command<RewardObtainConfig>> OpenRewardObtain = Share();
  Ref<Command<>> StopRewardFx = Share();
  // The hint that explains a kind of reward, with a count.
  Ref<Command<data::RewardType, int>> OpenRewardInfo = Share();

  Ref<PinatasEntity> Pinatas;
  Ref<Command<>> UpdatePinatas = Share();
  // Nobody listens, on purpose: anyone can write a link.
  Ref<Command<data::RewardMap>> GetRewardDeeplink = Share();
};

void AddPinatas(Town& town);
void AddRewardInfo(Town& town);
void AddRewardReceived(Town& town);
void AddRewardFlights(Town& town);
void GiveTimeToAdmire(Town& town);

}  // namespace town::wiring
