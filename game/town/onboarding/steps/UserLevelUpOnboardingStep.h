#pragma once

#include "game/town/onboarding/steps/OnboardingStep.h"

namespace town::onboarding {

// Leads the player to their profile, and to the reward for the new level that waits there.
class UserLevelUpOnboardingStep final : public OnboardingStep {
 public:
  struct Ctx {
    Basics Step;
    Ref<ReadOnlyProperty<bool>> HasUserLevelUp;
    Highlight HighlightUserProfileHudButton;
    Highlight HighlightUserProfileClaimRewardButton;
    // What the profile is to do once, instead of coming back, when the reward has been shown.
    Ref<Command<std::function<void()>>> SetUserProfileCustomRewardObtainHandler;
  };

  explicit UserLevelUpOnboardingStep(Ctx ctx)
      : OnboardingStep(ctx.Step, Readiness::OnceCurrent), _ctx(std::move(ctx)) {}

  Task<> Run() override;

 private:
  void OnDispose() override { ClearHighlights(); }

  Task<> OpenProfile();
  Task<> ClaimReward();
  void HighlightClaimButton() const;
  void ClearHighlights() const;

  Ctx _ctx;
};

}  // namespace town::onboarding
