#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::quor {
class DynamicTextView;
}

namespace minigames::merge {

// The coins: a plate as wide as the number on it, which gets smaller where there is no more room.
class CurrencyUiView final : public core::UiComponent {
 public:
  Ref<ui::quor::DynamicTextView> CounterText;
  // Of the plate, beside the number.
  float Padding = 56;
  float MaxWidth = 140;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;

  void SetCountInstant(int count);
  void SetCountAnimated(int count);
};

}  // namespace minigames::merge
