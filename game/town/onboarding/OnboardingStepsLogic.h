#pragma once

#include "game/data/player/UserOnboardingSteps.h"

namespace town::onboarding {

// As the backend calls them.
namespace OnboardingStepsNames {
inline constexpr auto FirstDistrict = "first_district";
inline constexpr auto UserLevelUp = "user_level_up";
inline constexpr auto PlaceMission = "place_mission";
inline constexpr auto MiniGames = "mini_games";
inline constexpr auto LongTermGoal = "long_term_goal";
}  // namespace OnboardingStepsNames

// The step that the player is on. Only the backend's answers move it.
class OnboardingStepsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    std::string BeginnigStep;
    std::function<Task<std::optional<data::UserOnboardingNextStep>>(std::string)> GetStepAdvanceRequestTask;
  };

  explicit OnboardingStepsLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  Ref<ReadOnlyProperty<std::string>> CurrentStep() const { return _currentStep; }
  // Does nothing for another step than the current one, or while an answer is awaited. It never fails, and it still
  // asks when it is disposed: a step can end by the player's leaving the town.
  Task<> AdvanceStepAsync(std::string stepName);

 private:
  Ctx _ctx;
  Ref<Property<std::string>> _currentStep = AddTo(this, New<Property<std::string>>(_ctx.BeginnigStep));
  bool _isAdvancing = false;
};

}  // namespace town::onboarding
