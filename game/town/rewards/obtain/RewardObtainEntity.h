#pragma once

#include "game/town/hud/IHudLayout.h"
#include "game/town/rewards/fx/RewardFxObtainEntity.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/PlainWidget.h"

namespace town::UiWidgetIds {
inline constexpr auto RewardObtain = "RewardObtain";
}

namespace town {

class RewardObtainUiView;

// The screen that hands over granted rewards. It brings along the parts of the HUD that they fly to. What is granted
// while it is busy has its turn afterwards.
class RewardObtainEntity final : public BaseDisposable, public PlainWidget {
 public:
  struct Ctx {
    Ref<RewardObtainUiView> ViewTemplate;
    Ref<town::RewardsConfig> RewardsConfig;
    Ref<IUiCommon> UiCommon;
    Ref<IHudLayout> HudLayout;
    Observable<RewardObtainConfig> OpenRewardObtainUi;
    Ref<Command<RewardFxObtainEvent>> PlayRewardFx;
    // For what is late.
    Ref<Command<RewardReceivedEvent>> RewardReceived;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  };

  explicit RewardObtainEntity(Ctx ctx);

  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;
  Ref<SceneObject> ViewObject() const override;

 private:
  struct Grant {
    data::RewardFxMap Rewards;
    std::function<void()> OnComplete;
    bool IsBooked = false;
    RouteState State;
    bool IsFlying = false;
  };

  void OnDispose() override;
  void Show(Grant grant);
  Task<> ShowOnceIdle(data::RewardFxMap rewards);
  void ShowNext();
  void PlayFx();
  void Complete();

  Ctx _ctx;
  Ref<RewardObtainUiView> _view;
  // The first is the one that is shown.
  std::deque<Grant> _grants;
  bool _isShown = false;
};

}  // namespace town
