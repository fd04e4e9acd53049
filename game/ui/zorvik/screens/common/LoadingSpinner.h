/*
 * A load placeholder that comes and goes by fading one image. `Show` and `Hide` serve
 * `ILoadPlaceholder` and build on the two animations, adding the choice to skip the way.
 */
#pragma once

#include "engine/tweens/Tween.h"
#include "game/ui/zorvik/common/UIElement.h"
#include "game/ui/zorvik/screens/base/ILoadable.h"

namespace engine {
class Graphic;
}

namespace ui::zorvik {

// Turns while a menu waits for its content.
class LoadingSpinner final : public zorvik::UIElement, public ILoadPlaceholder {
 public:
  using Callback = std::function<void()>;

  void Fields(engine::Fields& f) override;

  void PlayShowAnimation(Callback onComplete = {});
  void PlayHideAnimation(Callback onComplete = {});

  void Show(bool immediate, Callback onComplete) override;
  void Hide(bool immediate, Callback onComplete) override;

 private:
  void Fade(float from, float to, Callback onComplete);

  Ref<Graphic> _spinnerImage;
  float _animationTime = 0.2f;
  // Kept so that the next fade can cancel it, and an immediate call complete it.
  Ref<Tween> _fade;
};

}  // namespace ui::zorvik
