#include "standins/backend/routes/Onboarding.h"

#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Levels.h"

namespace standins::backend {

namespace {

struct OnboardingRules {
  void Fields(engine::Fields& f) { f("Towns", Towns); }

  struct Town {
    void Fields(engine::Fields& f) {
      f("Steps", Steps);
      f("Finished", Finished);
      f("Rest", Rest);
      f("WithoutRest", WithoutRest);
      f("LearntBy", LearntBy);
    }

    std::vector<std::string> Steps;
    // What the current step is called after the last. It is none of them.
    std::string Finished;
    // A step without a lesson. With it, the next one waits until the town opens again, so that its player gets to play.
    std::string Rest;
    // Those that don't wait for that.
    std::vector<std::string> WithoutRest;
    // The event that makes a step needless, as its player has found out by themselves.
    std::map<std::string, std::string> LearntBy;
  };

  // The present one, and the older one.
  std::vector<Town> Towns;
};

struct Onboarding {
  void Fields(engine::Fields& f) {
    f("Step", Step);
    f("OlderStep", OlderStep);
    f("Learnt", Learnt);
  }

  // Each is empty before the first is done.
  std::string Step, OlderStep;
  // Steps of either town.
  std::vector<std::string> Learnt;
};

const OnboardingRules::Town& OnboardingOf(const Call& call, bool isOlder) {
  return call.Rules<OnboardingRules>().Towns.at(isOlder);
}

std::string& StepOf(Call& call, bool isOlder) {
  auto& steps = call.State<Onboarding>();
  return isOlder ? steps.OlderStep : steps.Step;
}

// Who does is no newcomer in the older one. At the first step, the game takes anybody above level 2 for such.
bool KnowsPresentTown(Call& call) {
  auto& step = StepOf(call, false);
  return step.empty() ? LevelOf(call).Number > 2 : step == OnboardingOf(call, false).Finished;
}

std::string CurrentOnboardingStep(Call& call, bool isOlder) {
  auto& town = OnboardingOf(call, isOlder);
  auto& learnt = call.State<Onboarding>().Learnt;
  auto& stored = StepOf(call, isOlder);
  if (isOlder && stored.empty() && KnowsPresentTown(call)) return town.Finished;
  auto step = stored.empty() ? town.Steps.begin() : std::ranges::find(town.Steps, stored);
  while (step != town.Steps.end() && std::ranges::count(learnt, *step) > 0) ++step;
  return step == town.Steps.end() ? town.Finished : *step;
}

}  // namespace

RULES(OnboardingRules)
STATE(Onboarding)

bool IsOnFirstSteps(Call& call) {
  auto& step = StepOf(call, false);
  // The first one takes the player to level 2. Who is there already needs none.
  return step.empty() ? LevelOf(call).Number == 1 : step != OnboardingOf(call, false).Finished;
}

bool IsTaughtInTheOlderTown(Call& call) {
  auto& town = OnboardingOf(call, true);
  if (town.Steps.empty()) return false;
  auto step = CurrentOnboardingStep(call, true);
  return step != town.Finished && step != town.Steps.back();
}

// The last step shows the missions. Who starts a game from there leaves the town before it can tell that they have seen
// them, and would hear the same words again after the game.
ON_EVENT(EndStepsWithAGame) {
  bool isGame = event.Name == "Began" || (event.Name == "Spent" && event.Subject == "Energy");
  if (!isGame) return;
  auto& town = OnboardingOf(call, false);
  auto& step = StepOf(call, false);
  if (!town.Steps.empty() && step == town.Steps.back()) step = town.Finished;
}

ON_EVENT(LearnWithoutALesson) {
  auto& learnt = call.State<Onboarding>().Learnt;
  for (auto& town : call.Rules<OnboardingRules>().Towns) {
    for (auto& [step, name] : town.LearntBy) {
      if (event.Name == name && std::ranges::count(learnt, step) == 0) learnt.push_back(step);
    }
  }
}

ROUTE(Get, "v2/onboarding/steps") {
  bool isOlder = call.IsFromOlderPart();
  return {{"steps", OnboardingOf(call, isOlder).Steps}, {"currentStep", CurrentOnboardingStep(call, isOlder)}};
}

// Only the current step moves on, so a request that comes twice skips none.
ROUTE(Post, "v2/onboarding/steps/{step}/advancement") {
  bool isOlder = call.IsFromOlderPart();
  auto& rules = OnboardingOf(call, isOlder);
  auto step = std::ranges::find(rules.Steps, call.Path("step"));
  if (step == rules.Steps.end()) throw Refusal("no-such-step", "", Refusal::NotFound);
  if (*step == CurrentOnboardingStep(call, isOlder)) {
    StepOf(call, isOlder) = ++step == rules.Steps.end() ? rules.Finished : *step;
  }
  auto next = CurrentOnboardingStep(call, isOlder);
  bool isAtOnce = rules.Rest.empty() || next == rules.Finished || std::ranges::count(rules.WithoutRest, next) > 0;
  return {{"currentStep", isAtOnce ? next : rules.Rest}};
}

ROUTE(Put, "v2/onboarding/completion") {
  bool isOlder = call.IsFromOlderPart();
  StepOf(call, isOlder) = OnboardingOf(call, isOlder).Finished;
  return {};
}

}  // namespace standins::backend
