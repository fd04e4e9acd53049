#pragma once

#include "engine/canvas/ClipMask.h"

namespace engine {

// Hides what reaches beyond its object's rectangle: the window of a list.
class RectMask final : public ClipMask {
 public:
  // How far from the sides things begin to fade out.
  Vec2 Softness{0, 0};
  float CornerRadius = 0;

  void Fields(engine::Fields& f) override;
  ClipArea Area() const override;
};

}  // namespace engine
