#pragma once

#include "game/town/hud/buttons/HudButtonUiView.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class RawImage;
class Text;
class Tween;
}  // namespace engine
namespace core {
class RoundedFiller;
class UIFxEmitter;
}  // namespace core

namespace town {

// Celebrates a new level: the portrait shakes, swells and throws confetti, and its star spins in.
class HudUserProfileIconRewardAnimation final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  void PlayRewardAnimation();

 private:
  Ref<core::UIFxEmitter> _emitter;
  Ref<RectTransform> _portrait, _star;
  Curve _shakeCurve;
  Vec3 _shakeValue{0, 0, 0};
  float _shakeTime = 0, _shakeDuration = 0;
  float _scaleUp = 1;
  float _scaleTime = 0, _scaleUpDuration = 0, _scaleDownDuration = 0;
  Vec3 _rotationValue{0, 0, 0};
  float _rotationDuration = 0;

  Ref<Tween> _sequence;
};

// The player's portrait, with their level and a ring that fills on the way to the next.
class HudUserProfileUiView final : public HudButtonUiView {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  void SetLevel(int level);
  void SetProgress(float progress);
  // One after the other. A full ring starts again from empty.
  void PlayProgress(float progress);

  Ref<RawImage> AvatarImage;
  Ref<RoundedFiller> ProgressImage;
  Ref<HudUserProfileIconRewardAnimation> IconRewardAnimation;

 private:
  void PlayNextProgress();

  Ref<Text> _levelText;
  ui::quor::TweenEase _progressEase;
  // For the whole way round, and at least.
  float _progressDurationNormalized = 1;
  float _progressDurationMin = 0;

  // The first is the one that the ring is on its way to.
  std::deque<float> _progressQueue;
  Ref<Tween> _progressTween;
};

}  // namespace town
