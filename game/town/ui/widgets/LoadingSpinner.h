#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Graphic;
class Tween;
}

namespace town {

// Covers a screen that waits for its data with a pale veil and something that turns.
class LoadingSpinner final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Each starts from the other's end, wherever it is.
  void PlayShowAnimation();
  void PlayHideAnimation();

 private:
  Ref<Tween> Fade(float from, float to);

  Ref<Graphic> _spinnerImage, _backgroundImage;
  float _animationTime = 0.25f;
  Ref<Tween> _fade;
};

}  // namespace town
