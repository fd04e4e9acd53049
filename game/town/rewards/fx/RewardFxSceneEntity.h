#pragma once

#include "engine/streams/Property.h"
#include "game/town/rewards/RewardEvents.h"
#include "game/town/rewards/fx/RewardFxLayer.h"

namespace engine {
class Camera;
}

namespace town {

// Lets rewards pop up where the player earned them in the town, and fly to their counters.
class RewardFxSceneEntity final : public BaseDisposable {
 public:
  struct Ctx {
    RewardFxLayer::Ctx Layer;
    Observable<RewardFxSceneEvent> PlayRewardFx;
    Ref<engine::Camera> Camera;
    // Gives a promo code a button to fly to.
    Ref<Property<bool>> ShowRewardPromocodes;
    // Until the last of several has been booked.
    Ref<Property<bool>> RewardFxIsPlaying;
  };

  explicit RewardFxSceneEntity(Ctx ctx);

 private:
  Task<> PlayRewardFx(RewardFxSceneEvent event);
  Task<> Fly(RewardFxSceneEvent event);

  Ctx _ctx;
  Ref<RewardFxLayer> _layer;
  int _flights = 0;
};

}  // namespace town
