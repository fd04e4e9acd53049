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
  };

  explicit PlaceMissionsOnboardingStep(Ctx ctx)
      : OnboardingStep(ctx.Step, Readiness::OnceCurrent), _ctx(std::move(ctx)) {}

  Task<> Run() override;

 private:
  void OnDispose() override;

  Task<> IntroduceMission();
  Task<> DoMission();
  Task<> BuyAndPlace();
  Task<> CollectMissionReward();
  // Until `_cardKeeper` is emptied, the card comes back whenever it is closed.
  Task<> ShowMission();

  Ctx _ctx;
  Ref<Command<>> _missionButtonClicked = AddTo(this, New<Command<>>());
  Ref<SerialDisposable> _cardKeeper = AddTo(this, New<SerialDisposable>());
};

}  // namespace town::onboarding
