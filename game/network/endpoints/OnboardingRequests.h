/*
 * Reads the onboarding steps, reports the onboarding as complete, and advances a single step
 * through a sub-path of its own.
 */
#pragma once

#include "game/data/player/UserOnboardingSteps.h"
#include "game/network/requests/BaseRequest.h"

namespace network {

using UserOnboardingStepsRequest = BaseGetRequest<"v2", "onboarding/steps", data::UserOnboardingSteps>;
using OnboardingCompleteRequest = BasePutRequest<"v2", "onboarding/completion">;

struct UserOnboardingAdvanceStepRequest : BasePostRequest<"v2", "onboarding/steps", data::UserOnboardingNextStep> {
  using BasePostRequest::BasePostRequest;
  auto PostAsync(std::string_view stepId) const {
    // A step `intro` is posted to the sub-path `intro/advancement`, with nothing set in the body.
    return BasePostRequest::PostAsync({}, SubPath("{}/advancement", stepId));
  }
};

}  // namespace network
