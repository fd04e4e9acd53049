#pragma once

#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Graphic;
class Tween;
}  // namespace engine

namespace ui::town {

struct FadeParams {
  Ref<engine::Graphic> Graphic;
  // When it is hidden, and when it can be seen.
  float StartAlpha = 0;
  float EndAlpha = 1;
  float Duration = 0;
  quor::TweenEase Ease;

  void Fields(engine::Fields& f);
};

// Fades some graphics in and out together: a veil over what is not important now.
class FadeAnimation final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  void Play(bool isVisible);
  // At once.
  void ResetAnimation(bool toComplete);

 private:
  std::vector<FadeParams> _fades;
  bool _fadeInOnEnable = false;
  // What was last asked for since it was enabled.
  std::optional<bool> _isVisible;
  Ref<Tween> _sequence;
};

}  // namespace ui::town
