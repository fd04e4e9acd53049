#pragma once

#include "engine/streams/Observable.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/rewards/flights/RewardVfxSpawnParams.h"
#include "game/town/rewards/fx/RewardFxLayer.h"

namespace legacy {

// Lets a claimed reward pop up over its place on the map, burst, and fly to its counter on the main menu. The counters
// are the `town.RewardFxReceiver`s of the menu's elements.
class RewardClaimVfx final : public BaseDisposable {
 public:
  struct Ctx {
    Observable<RewardVfxSpawnParams> PlayRewardVfx;
    Ref<Canvas> RewardVfxCanvas;
    Ref<town::RewardFxView> RewardVfxView;
  };

  explicit RewardClaimVfx(Ctx ctx);

 private:
  using Flight = town::RewardFxLayer::Flight;

  // Made with the first flight, when there is a main menu.
  town::RewardFxLayer& Layer();
  Task<> Play(RewardVfxSpawnParams claim);
  Task<> Fly(RewardVfxSpawnParams claim, data::RewardFxType effect);
  Task<> KeepInPlace(Ref<Flight> flight, RewardVfxSpawnParams claim);

  Ctx _ctx;
  Ref<town::RewardFxLayer> _layer;
};

}  // namespace legacy
