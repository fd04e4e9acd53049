#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/town/onboarding/steps/OnboardingStep.h"

namespace town::onboarding {

// Leads the player through their first mission: its card, the shop, the building and the reward.
class PlaceMissionsOnboardingStep final : public OnboardingStep {
 public:
  struct Ctx {
    Basics Step;
    Highlight HighlightHudShopButton;
    std::function<void()> OpenMissionCard;
    Ref<Property<Ref<Command<>>>> MissionDetailsButtonOverride;
    std::function<Task<bool>()> AwaitMissions;
    std::function<bool()> HasOnboardingMission;
    std::function<bool()> IsOnboardingMissionCompleted;
    // What the lit button leads to.
    std::function<bool()> CanAffordItem;
    std::function<bool()> IsMapBusy;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Observable<> MapItemPlaced;
    Ref<ReadOnlyProperty<bool>> IsAdmiring;
  };

  explicit PlaceMissionsOnboardingStep(Ctx ctx);

  Task<> Run() override;

 private:
  void OnDispose() override;

  Task<> IntroduceMission();
  // These tell whether the player could.
  Task<bool> DoMission();
  Task<bool> BuyAndPlace();
  Task<> CollectMissionReward();
  // Until `_cardKeeper` is emptied, the card comes back whenever it is closed.
  Task<> ShowMission();

  Ctx _ctx;
  bool _hasPlaced = false;
  Ref<Command<>> _missionButtonClicked = AddTo(this, New<Command<>>());
  Ref<SerialDisposable> _cardKeeper = AddTo(this, New<SerialDisposable>());
};

}  // namespace town::onboarding
