#include "standins/backend/Route.h"

namespace standins::backend {

namespace {

struct OnboardingRules {
  void Fields(engine::Fields& f) {
    f("Steps", Steps);
    f("Finished", Finished);
  }

  std::vector<std::string> Steps;
  // What the current step is called after the last. It is none of them.
  std::string Finished;
};

struct Onboarding {
  void Fields(engine::Fields& f) { f("Step", Step); }

  // Empty before the first is done.
  std::string Step;
};

std::string CurrentOnboardingStep(Call& call) {
  auto& rules = call.Rules<OnboardingRules>();
  auto& step = call.State<Onboarding>().Step;
  if (!step.empty()) return step;
  return rules.Steps.empty() ? rules.Finished : rules.Steps.front();
}

}  // namespace

RULES(OnboardingRules)
STATE(Onboarding)

ROUTE(Get, "v2/onboarding/steps") {
  return {{"steps", call.Rules<OnboardingRules>().Steps}, {"currentStep", CurrentOnboardingStep(call)}};
}

// Only the current step moves on, so a request that comes twice skips none.
ROUTE(Post, "v2/onboarding/steps/{step}/advancement") {
  auto& rules = call.Rules<OnboardingRules>();
  auto step = std::ranges::find(rules.Steps, call.Path("step"));
  if (step == rules.Steps.end()) throw Refusal("no-such-step", "", Refusal::NotFound);
  if (*step == CurrentOnboardingStep(call)) {
    call.State<Onboarding>().Step = ++step == rules.Steps.end() ? rules.Finished : *step;
  }
  return {{"currentStep", CurrentOnboardingStep(call)}};
}

ROUTE(Put, "v2/onboarding/completion") {
  call.State<Onboarding>().Step = call.Rules<OnboardingRules>().Finished;
  return {};
}

}  // namespace standins::backend
