/*
 * Binds the onboarding steps and the current one, named as text, to their JSON keys.
 */
#include "game/data/player/UserOnboardingSteps.h"

namespace data {

void UserOnboardingSteps::Fields(engine::Fields& f) {
  f("steps", Steps);
  f("currentStep", CurrentStep);
}

void UserOnboardingNextStep::Fields(engine::Fields& f) { f("currentStep", CurrentStep); }

}  // namespace data
