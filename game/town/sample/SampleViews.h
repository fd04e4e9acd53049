#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class DynamicTextView;
class UiButton;
class UiPopupView;
}  // namespace ui::quor

namespace town::sample {

// What lies over the sample of the town.
class SampleHudView final : public UiComponent {
 public:
  Ref<ui::quor::UiButton> Player;
  Ref<ui::quor::DynamicTextView> Coins, Energy, Fish;

  void Fields(engine::Fields& f) override;
};

// A sheet that tells who plays, and lets them leave.
class SampleProfileView final : public UiComponent {
 public:
  Ref<ui::quor::UiPopupView> Sheet;
  Ref<Text> Name;
  Ref<ui::quor::UiButton> LogOut;

  void Fields(engine::Fields& f) override;
};

}  // namespace town::sample
