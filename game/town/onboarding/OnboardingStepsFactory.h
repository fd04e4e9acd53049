#pragma once

#include "game/town/onboarding/OnboardingCtx.h"
#include "game/town/onboarding/OnboardingStepsLogic.h"
#include "game/town/onboarding/steps/OnboardingStep.h"

namespace town::onboarding {

// Makes the steps, and hands each its share of the town. They belong to the queue and outlast the factory and the
// entity, so their callbacks hold what they need.
class OnboardingStepsFactory {
 public:
  OnboardingStepsFactory(const OnboardingCtx& town, Ref<OnboardingStepsLogic> logic,
                         Ref<OnboardingAnalyticsLogic> reports)
      : _town(town), _logic(std::move(logic)), _reports(std::move(reports)) {}

  // Nothing for a name that it doesn't know, or a step that lacks its settings.
  Ref<IGameEvent> Get(const std::string& stepName) const;

 private:
  Ref<IGameEvent> MakeFirstDistrict() const;
  Ref<IGameEvent> MakeUserLevelUp() const;
  Ref<IGameEvent> MakePlaceMission() const;
  Ref<IGameEvent> MakeMiniGames() const;
  Ref<IGameEvent> MakeLongTermGoal() const;

  OnboardingStep::Basics BasicsOf(const char* stepName, Step step) const;
  // Without a custom action, the button keeps its own.
  OnboardingStep::Highlight LockInputAndHighlightWidget(const char* widgetId,
                                                        std::function<void()> customAction = {}) const;

  const OnboardingCtx& _town;
  Ref<OnboardingStepsLogic> _logic;
  Ref<OnboardingAnalyticsLogic> _reports;
};

}  // namespace town::onboarding
