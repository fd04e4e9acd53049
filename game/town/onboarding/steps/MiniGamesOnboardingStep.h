#pragma once

#include "game/town/onboarding/steps/OnboardingStep.h"

namespace town::onboarding {

// Shows the player the minigames. It is done when they close that screen, or leave the town from there to play.
class MiniGamesOnboardingStep final : public OnboardingStep {
 public:
  struct Ctx {
    Basics Step;
    Highlight HighlightHudMiniGamesButton;
  };

  explicit MiniGamesOnboardingStep(Ctx ctx) : OnboardingStep(ctx.Step, Readiness::OnceCurrent), _ctx(std::move(ctx)) {}

  Task<> Run() override;

 private:
  void OnDispose() override { _ctx.HighlightHudMiniGamesButton(false); }

  Ctx _ctx;
};

}  // namespace town::onboarding
