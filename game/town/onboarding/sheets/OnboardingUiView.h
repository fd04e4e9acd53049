#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::quor {
class UiButton;
}
namespace ui::town {
class SpriteLoader;
}

namespace town::onboarding {

// A sheet that tells one thing, and has one button.
class OnboardingUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> Button;
  // Missing where the template brings its own picture.
  Ref<ui::town::SpriteLoader> SpriteLoader;
};

// Such a sheet, and the picture that is loaded into it while it is shown.
struct OnboardingConfig final : Object {
  Ref<OnboardingUiView> ViewTemplate;
  std::string SpriteAssetKey;

  void Fields(engine::Fields& f);
};

}  // namespace town::onboarding
