#pragma once

#include "game/analytics/named/IReportAnalytics.h"
#include "game/town/onboarding/sheets/OneScreenOnboarding.h"

namespace town::UiWidgetIds {
inline constexpr auto OnboardingSnail = "OnboardingSnail";
}

namespace town::onboarding {

// The sheet that announces the snail's race, and leads to its card among the minigames.
class OnboardingSnailEntity final : public OneScreenOnboarding {
 public:
  struct Ctx {
    Basics Sheet;
    Ref<ReadOnlyProperty<bool>> IsNativeOverlayActive;
    std::function<void()> OpenMiniGames;
    Ref<analytics::IReportAnalytics> Analytics;
    std::function<void(const std::vector<RouteState>&)> OverrideHistory;
  };

  explicit OnboardingSnailEntity(Ctx ctx);

  Task<> Run() override;

 private:
  void OnButtonClicked() override;
  void OnRouteEvent(const RouteStateEvent& event);

  Ctx _ctx;
  bool _isRunning = false, _hasArrived = false;
};

}  // namespace town::onboarding
