#pragma once

#include "game/town/onboarding/steps/OnboardingStep.h"

namespace town::onboarding {

// The last step: shows the player the list of missions, and then leaves the whole town to them.
class LongTermGoalOnboardingStep final : public OnboardingStep {
 public:
  struct Ctx {
    Basics Step;
    Highlight HighlightHudMissionsButton;
    Ref<Command<>> ForceUpdateMissions;
  };

  explicit LongTermGoalOnboardingStep(Ctx ctx)
      : OnboardingStep(ctx.Step, Readiness::WhileCurrent), _ctx(std::move(ctx)) {}

  Task<> Run() override;

 private:
  void OnDispose() override { TryInvoke(_ctx.HighlightHudMissionsButton, false); }

  Ctx _ctx;
};

}  // namespace town::onboarding
