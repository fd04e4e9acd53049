#include "game/town/onboarding/OnboardingStepsLogic.h"

namespace town::onboarding {

Task<> OnboardingStepsLogic::AdvanceStepAsync(std::string stepName) {
  if (stepName != _currentStep->Value() || std::exchange(_isAdvancing, true)) co_return;
  try {
    auto next = co_await _ctx.GetStepAdvanceRequestTask(stepName);
    // After a refusal no step is the current one, until the next town asks again.
    if (!IsDisposed()) _currentStep->Set(next ? next->CurrentStep : "");
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  _isAdvancing = false;
}

}  // namespace town::onboarding
