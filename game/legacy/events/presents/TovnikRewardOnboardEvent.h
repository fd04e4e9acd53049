#pragma once

#include "game/legacy/events/onboarding/OnboardEvent.h"

namespace legacy {

// Explains the presents that people carry, and has one shown.
class TovnikRewardOnboardEvent final : public OnboardEvent {
 public:
  TovnikRewardOnboardEvent(Ctx ctx, Ref<Command<>> onOnboardingClosed)
      : OnboardEvent(std::move(ctx)), _onOnboardingClosed(std::move(onOnboardingClosed)) {}

 private:
  void OnRun() override { Explain(); }
  Task<> Explain();

  Ref<Command<>> _onOnboardingClosed;
};

}  // namespace legacy
