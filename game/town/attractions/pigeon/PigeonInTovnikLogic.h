#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/config/features/IFeatures.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/IInteractable.h"
#include "game/network/endpoints/StaticConfigs.h"
#include "game/town/attractions/Pinatas.h"
#include "game/town/attractions/pigeon/PigeonState.h"
#include "game/town/input/AmongDecors.h"
#include "game/town/input/Interactions.h"
#include "game/town/rewards/LootFlights.h"

namespace analytics {
class IReportAnalytics;
}

namespace town::attractions {

// The box around the pigeon that takes taps.
class PigeonView final : public Component, public IInteractable, public AmongDecors {
 public:
  Ref<Object> InteractData() const override { return const_cast<PigeonView*>(this); }
};

// The pigeon on the map: whether it is there, whether it is awake, and the way of its reward.
class PigeonInTovnikLogic final : public BaseDisposable {
 public:
  static constexpr auto BubbleId = "PigeonId";
  static constexpr auto ViewId = "BubbleViewEnergy";

  // What it needs of the town.
  struct Town {
    Ref<config::IReadOnlyFeatures> Features;
    Ref<analytics::IReportAnalytics> Analytics;
    Observable<ClickInteraction> SceneClick;
    Ref<Command<Ref<Transform>, std::string, std::string, bool>> SimpleShowBubble;
    Ref<Command<std::string, bool>> SimpleHideBubble;
    GetPinataFunction GetPinata;
    GetPinataRewardFunction GetPinataReward;
    LootFlights Loot;
    Ref<ReadOnlyProperty<int>> UserLevel, ActionPoints;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  };

  struct Ctx : Town {
    network::PigeonConfig Config;
    Ref<Property<PigeonState>> PinataState;
    std::function<void()> OpenUi;
    std::function<Task<>(data::RewardType, int)> GetShowRewardTask;
  };

  explicit PigeonInTovnikLogic(Ctx ctx);

  // The screen presents the reward if it is still open. In any case that flies once the player is back on the HUD.
  Task<> ClaimReward();

 private:
  void CreateTapBox();
  bool HasRequiredLevel() const;
  bool IsThere() const;
  void UpdateView();
  Task<> UpdateBubble();
  Task<bool> UpdateAvailability();
  void WakeUp();
  void SetUpdateTimer();
  Task<> OnClick();

  Ctx _ctx;
  Ref<config::Feature> _toggleState;
  Ref<SceneObject> _pigeonView, _pigeonRoot;
  DateTime _nextAvailableAt;
  Ref<SerialDisposable> _timer = AddTo(this, New<SerialDisposable>());
};

}  // namespace town::attractions
