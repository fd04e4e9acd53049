#pragma once

#include "engine/scene/Component.h"
#include "engine/tweens/Sequence.h"
#include "game/core/animation/Keys.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class CanvasGroup;
class Graphic;
class RectTransform;
}  // namespace engine

namespace town::attractions {

// Brings in the pigeon's reward: a veil and the reward fade in, while its pieces move to their places.
class PigeonRewardUiAnimation final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void ResetToHide();
  Ref<Sequence> GetRewardSequence();

 private:
  struct MoveAnimationStep {
    Ref<RectTransform> Transform;
    Ref<Vector2Keys> Keys;
    ui::quor::TweenEase Ease;
    float Duration = 0;
    float Overshoot = 0;

    void Fields(engine::Fields& f);
  };

  Ref<Graphic> _background;
  float _backgroundShowAlpha = 1, _fadeBackgroundDuration = 0;
  ui::quor::TweenEase _fadeBackgroundEase;
  Ref<CanvasGroup> _rewardCanvasGroup;
  float _rewardFadeDuration = 0;
  ui::quor::TweenEase _rewardFadeEase;
  std::vector<MoveAnimationStep> _moveSteps;
};

}  // namespace town::attractions
