#pragma once

#include "game/town/hud/SlidingView.h"

namespace ui::quor {
class DynamicTextView;
class UiButton;
}  // namespace ui::quor

namespace town {

// The strip with coins, birds and fish. It is as wide as its numbers.
class CurrenciesWidgetUiView final : public SlidingView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::DynamicTextView> CoinsDynamicText, BirdsDynamicText, FishDynamicText;
  // Join it to the player's portrait.
  Ref<SceneObject> SquareCorners;
  Ref<ui::quor::UiButton> ShowCurrenciesInfoButton;
};

}  // namespace town
