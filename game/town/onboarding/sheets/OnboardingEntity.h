#pragma once

#include "game/town/onboarding/sheets/OneScreenOnboarding.h"

namespace town::UiWidgetIds {
inline constexpr auto OnboardingView = "OnboardingView";
}

namespace town::onboarding {

// The welcome of those who get no guided steps: a sheet, the page on how to play, and the card of a first district.
class OnboardingEntity final : public OneScreenOnboarding {
 public:
  struct Ctx {
    Basics Sheet;
    std::string InfoUrl;
    // 0 for no card.
    int64_t OnboardingRegionShopItemId = 0;
    std::function<void(std::string)> OpenWebView;
    Ref<Command<>> OpenHudOnCloseWebView;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    // For when there is nothing to show.
    std::function<void()> OpenTown;
    Ref<ReadOnlyProperty<bool>> IsNativeOverlayActive;
    std::function<void(int64_t)> OpenShopCard;
  };

  explicit OnboardingEntity(Ctx ctx);

  Task<> Run() override;

 private:
  void OnButtonClicked() override;
  Task<> OnMainScreenIdle();

  Ctx _ctx;
  Ref<SerialDisposable> _mainScreenIdleDisposable = AddTo(this, New<SerialDisposable>());
  std::optional<double> _pageAskedForAt;
  bool _cardShown = false;
};

}  // namespace town::onboarding
