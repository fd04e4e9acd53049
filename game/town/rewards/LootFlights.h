#pragma once

#include "engine/streams/Command.h"
#include "game/town/rewards/RewardEvents.h"

namespace town {

// Lets loot that the backend has granted fly from a place in the town to the counters, and books all of it once, when
// the first of it arrives. It is booked even if whoever has sent it off is gone by then.
struct LootFlights {
  Ref<Command<RewardFxSceneEvent>> PlayRewardFx;
  Ref<Command<RewardReceivedEvent>> RewardReceived;

  // An effect for each kind that there is some of. Loot without any is not booked. With `needSync`, amounts are read
  // instead of added: for loot that was granted a while ago, as they may have been read since.
  void FlyAll(const data::RewardMap& loot, Vec3 from, bool needSync = false) const;
  // One effect, that of the first such kind, or else an empty one. `onArrival` comes before the booking.
  void FlyFirst(const data::RewardMap& loot, Vec3 from, Vec2 anchoredOffset, std::function<void()> onArrival) const;
  // Without any show.
  void Book(const data::RewardMap& loot, bool needSync = false) const;
};

}  // namespace town
