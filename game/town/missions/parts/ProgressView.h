#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class CanvasGroup;
class Graphic;
}  // namespace engine
namespace core {
class RoundedFiller;
}

namespace town::missions {

// A ring that fills, and is stamped with a checkmark when it is full.
class MissionsProgressWidgetView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetTint(Color tint);
  // From 0 to 1.
  void SetProgress(float progress);
  void SetCompletedAlpha(float alpha);
  void ResetAnimation(bool toCompleted);
  Ref<Tween> GetCheckmarkSequence();

 private:
  Ref<RoundedFiller> _progressRing;
  Ref<CanvasGroup> _completedCanvasGroup;
  // May be missing.
  Ref<Graphic> _shadowImage;
  float _shadowFinalAlpha = 1;
  Ref<Transform> _checkmarkRoot;
  Vec3 _checkMarkStartRotation{0};
  float _checkmarkAnimationDelay = 0, _checkmarkScaleDuration = 0, _checkmarkRotationDuration = 0;
  ui::quor::TweenEase _checkmarkScaleCurve, _checkmarkRotationCurve;
};

// The place of that ring in a row or on a card. When a mission is completed, it fills the ring and turns with it.
class ProgressView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetProgress(float progress, Color tint);
  void ResetAnimation(bool toEnd);
  Ref<Tween> GetCompleteTween();

 private:
  Ref<MissionsProgressWidgetView> _progressWrapper;
  Ref<Transform> _progressTransform;
  std::vector<float> _progressScaleKeys{1, 1};
  std::vector<Vec3> _progressRotateKeys{Vec3(0), Vec3(0)};
  float _delay = 0, _progressFillDuration = 0, _checkmarkDelay = 0, _animationDuration = 0;
  ui::quor::TweenEase _progressFillEase, _progressScaleEase, _progressRotateEase, _alphaEase;
};

}  // namespace town::missions
