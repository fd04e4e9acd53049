#pragma once

#include "game/town/onboarding/OnboardingCtx.h"

namespace town::onboarding {

class OnboardingAnalyticsLogic;

// The guided first steps. It queues those that the backend has left for the player, unless the town shows that they
// know their way, and the architect's words on the two special districts.
class TovnikOnboardingEntity final : public BaseDisposable {
 public:
  using Ctx = OnboardingCtx;

  explicit TovnikOnboardingEntity(Ctx ctx);

 private:
  void SetSoftSteps(const Ref<OnboardingAnalyticsLogic>& reports);
  std::span<const std::string> GetStepsToShow() const;
  bool IsNeedSkipOnboarding() const;
  Task<> CompleteOnboardingAsync();
  void QueueSteps(const Ref<OnboardingAnalyticsLogic>& reports);

  Ctx _ctx;
};

}  // namespace town::onboarding
