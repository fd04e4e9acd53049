#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {

// Lets its object give way under a finger and spring back: beside a button, it makes that feel like a thing.
class PressSqueeze final : public Component, public IPointerDownHandler, public IPointerUpHandler {
 public:
  // How large the object is while it is pressed.
  float Scale = 0.93f;

  void Fields(engine::Fields& f) override;
  void OnDisable() override;
  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;

 private:
  // As it was before the finger came.
  std::optional<Vec3> _scaleAtRest;
  Ref<Tween> _tween;
};

}  // namespace engine
