#pragma once

#include "game/town/onboarding/sheets/OneScreenOnboarding.h"

namespace town::UiWidgetIds {
inline constexpr auto OnboardingBuildsMovingView = "OnboardingBuildsMovingView";
}

namespace town::onboarding {

// The sheet which tells that buildings can be moved.
class OnboardingBuildsMovingEntity final : public OneScreenOnboarding {
 public:
  struct Ctx {
    Basics Sheet;
    std::function<void()> OpenHud;
    // For when there is nothing to show.
    std::function<void()> OpenTown;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Ref<ReadOnlyProperty<bool>> IsOnboardingEnabled;
  };

  explicit OnboardingBuildsMovingEntity(Ctx ctx);

  Task<> Run() override;

 private:
  void OnButtonClicked() override;

  Ctx _ctx;
};

}  // namespace town::onboarding
