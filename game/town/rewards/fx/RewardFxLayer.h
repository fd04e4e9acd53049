#pragma once

#include "engine/streams/Command.h"
#include "engine/tasks/Task.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/host/requests/Payloads.h"
#include "game/town/rewards/fx/RewardFxReceiver.h"
#include "game/town/rewards/fx/RewardFxView.h"
#include "game/town/sounds/SoundType.h"

namespace engine {
class Canvas;
}

namespace town {

struct RewardsConfig;

// A canvas of its own, on which rewards fly to their counters. It is made after those.
class RewardFxLayer final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<Canvas> CanvasTemplate;
    Ref<RewardFxView> ViewTemplate;
    Ref<town::RewardsConfig> RewardsConfig;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
  };

  // One reward. Its view is taken back when the last particle has arrived, or when it is released before.
  struct Flight final : Object {
    data::RewardFxType Type{};
    int Amount = 0;
    Ref<RewardFxView> View;
  };

  explicit RewardFxLayer(Ctx ctx);

  const Ref<Canvas>& GetCanvas() const { return _canvas; }

  // In the middle of the canvas, to be placed and shown.
  Ref<Flight> Prepare(data::RewardFxType type, int amount);
  // Is done when the first particle has arrived. The counter bounces and clinks for each of them.
  Task<> PlayParticles(Ref<Flight> flight);
  void Release(Flight& flight);

 private:
  Ref<RewardFxReceiver> ReceiverOf(data::RewardFxType type) const;

  Ctx _ctx;
  Ref<Canvas> _canvas;
  Ref<content::TemplatePool<RewardFxView>> _views;
  std::map<data::RewardFxType, Ref<RewardFxReceiver>> _receivers;
};

}  // namespace town
