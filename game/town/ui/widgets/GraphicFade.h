#pragma once

#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Graphic;
class Tween;
}  // namespace engine

namespace town {

// Fades one graphic in and out, from where it is.
class GraphicFade final : public UiComponent {
 public:
  using Callback = std::function<void()>;

  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  // These call back on arrival, unless another fade comes before, or the object is disabled.
  void PlayShow(Callback completed = {}) { Fade(_alpha, _showDuration, _showEase, std::move(completed)); }
  void PlayHide(Callback completed = {}) { Fade(0, _hideDuration, _hideEase, std::move(completed)); }
  void CompleteAnimation(bool withCallbacks);
  void ResetToHide();

 private:
  void Fade(float alpha, float duration, const ui::quor::TweenEase& ease, Callback completed);

  Ref<Graphic> _image;
  // When it is shown.
  float _alpha = 1;
  ui::quor::TweenEase _showEase, _hideEase;
  float _showDuration = 0, _hideDuration = 0;
  Ref<Tween> _tween;
};

}  // namespace town
