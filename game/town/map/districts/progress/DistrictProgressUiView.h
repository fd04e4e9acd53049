#pragma once

#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class CanvasGroup;
class Tween;
}  // namespace engine

namespace town::map {

class DistrictProgressWidget;

// A pose that the badge goes to, and how.
struct AnimationStep {
  Vec3 EndPosLocal{0, 0, 0};
  float EndAlpha = 1;
  Vec3 EndEulerAngles{0, 0, 0};
  float EndScale = 1;
  float MoveOvershoot = UsualOvershoot;
  float ScaleOvershoot = UsualOvershoot;
  ui::quor::TweenEase MoveEase, RotateEase, ScaleEase, FadeEase;
  float Duration = 0;

  void Fields(engine::Fields& f);
};

// The badge above a decor that has just been placed, in which its district's bar fills.
class DistrictProgressUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // The bar at rest.
  void SetProgress(float progress, std::span<const std::string> tags);
  // From the middle of the canvas.
  void SetPosition(Vec2 position) { _root->SetAnchoredPosition(position); }
  void SetCameraDistance(float distance);
  void ResetToHide();

  Ref<Tween> GetShowSequence() { return GetStepsSequence(_showAnimationSteps); }
  Ref<Tween> GetFillSequence(float from, float to);
  Ref<Tween> GetHideSequence() { return GetStepsSequence(_hideAnimationSteps); }

 private:
  Ref<Tween> GetStepsSequence(const std::vector<AnimationStep>& steps);

  Ref<RectTransform> _root;
  Ref<CanvasGroup> _canvasGroup;
  Ref<Transform> _animatedTransform;
  // Seconds for the whole bar.
  float _fillDurationPerPercent = 0;
  float _fillStartDelay = 0;
  float _fillShowDuration = 0;
  // When the marker goes on, counted from the end of the filling.
  float _flashTimeOffset = 0;
  Curve _fillCurve;
  // The first step is where it comes from.
  std::vector<AnimationStep> _showAnimationSteps, _hideAnimationSteps;

  // It is the smaller the farther away the camera is.
  Ref<Transform> _scaleRoot;
  Curve _scaleCurve;
  float _minDistance = 0, _maxDistance = 0;
  Vec3 _minScale{0.5f}, _maxScale{1};

  Ref<DistrictProgressWidget> _progressWidget;
};

}  // namespace town::map
