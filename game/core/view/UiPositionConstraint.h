#pragma once

#include "game/core/view/UiComponent.h"

namespace core {

// Keeps its object within a range of places, whoever moves it.
class UiPositionConstraint final : public UiComponent {
 public:
  bool Horizontal = false;
  Vec2 HorizontalMinMax{0, 0};
  bool Vertical = false;
  Vec2 VerticalMinMax{0, 0};

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;
};

}  // namespace core
