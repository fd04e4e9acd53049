#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Graphic;
class Tween;
}  // namespace engine

namespace town {

// Covers a screen that waits for its data with a pale veil and something that turns.
class LoadingSpinner final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Each goes on from where the other is, so an answer that comes at once brings no flash.
  void PlayShowAnimation();
  void PlayHideAnimation();

 private:
  Ref<Tween> Fade(float to);

  Ref<Graphic> _spinnerImage, _backgroundImage;
  float _backgroundAlpha = 0.65f;
  float _animationTime = 0.25f;
  float _shown = 0;
  Ref<Tween> _fade;
};

}  // namespace town
