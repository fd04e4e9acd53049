#pragma once

#include "engine/draw/RenderQueue.h"
#include "engine/scene/Component.h"

namespace engine {

// Hides what reaches beyond its object's rectangle: the window of a list.
class RectMask final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  // How far from the sides things begin to fade out.
  Vec2 Softness{0, 0};
  float CornerRadius = 0;

  ClipArea Area() const;
};

}  // namespace engine
