#pragma once

#include "game/town/onboarding/sheets/OnboardingUiView.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town::onboarding {

// The screen of a one-time sheet. It holds its picture only while it is there.
class OnboardingScreenUiEntity final : public RoutedSheet {
 public:
  struct Ctx {
    RoutedSheet::Sheet Sheet;
    std::string SpriteAssetKey;
    std::function<void()> ButtonClicked;
  };

  explicit OnboardingScreenUiEntity(Ctx ctx);

  void Enable() override;
  void Disable() override;

 private:
  Ctx _ctx;
  Ref<OnboardingUiView> _view = RootView<OnboardingUiView>();
};

}  // namespace town::onboarding
