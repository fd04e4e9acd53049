#pragma once

#include "engine/tasks/Cancellation.h"
#include "game/town/rewards/RewardEvents.h"
#include "game/town/rewards/fx/RewardFxLayer.h"

namespace town {

// From the screen that hands rewards over to their flight.
struct RewardFxObtainEvent {
  // Where on the screen they appear, in their order.
  std::vector<Vec3> LayoutCells;
  data::RewardFxMap Rewards;
  // They fly for show.
  bool IsBooked = false;
  std::function<void()> OnComplete;
};

// Lets granted rewards appear side by side and fly to their counters, with input locked meanwhile. Each is booked
// exactly once, also when the flight is stopped or fails.
class RewardFxObtainEntity final : public BaseDisposable {
 public:
  struct Ctx {
    RewardFxLayer::Ctx Layer;
    Observable<RewardFxObtainEvent> PlayRewardFx;
    Observable<> StopRewardFx;
    Ref<Command<RewardReceivedEvent>> RewardReceived;
    Ref<Command<bool>> SetInputLocked;
  };

  explicit RewardFxObtainEntity(Ctx ctx);

 private:
  struct Run final : Object {
    RewardFxObtainEvent Event;
    data::RewardFxMap Unbooked;
    std::vector<Ref<RewardFxLayer::Flight>> Flights;
  };

  Task<> Play(RewardFxObtainEvent event);
  Task<> Animate(Ref<Run> run, CancellationToken stop);
  void Book(Run& run, data::RewardFxType type);

  Ctx _ctx;
  Ref<RewardFxLayer> _layer;
  CancellationSource _stop;
};

}  // namespace town
