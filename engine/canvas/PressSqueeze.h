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
  void SqueezeTo(float share, float duration, Ease ease);
  void Squeeze(float share);

  // How large it is by now, as a share of what it would be without a finger.
  float _share = 1;
  // What it would be, and what was made of that.
  Vec3 _scaleAtRest{1}, _squeezed{1};
  Ref<Tween> _tween;
};

}  // namespace engine
